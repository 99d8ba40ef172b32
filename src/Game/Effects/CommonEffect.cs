namespace Game.Effects;

/// <summary>Effects on the materials of figures.</summary>
public class CommonEffect
{
    private static CommonEffect? instance;

    public static CommonEffect Instance => instance ??= new();

    public virtual void Init() { }

    public virtual void Dispose() => instance = null;
}
