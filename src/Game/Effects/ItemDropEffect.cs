namespace Game.Effects;

/// <summary>Lets a thing fly out and fall down.</summary>
public class ItemDropEffect : Component
{
    public bool IsDrawLine;

    public virtual void Init() { }

    public virtual void PlayTest() { }
}
