namespace Game.StartUp.Developer;

/// <summary>Plays, resets and draws all flights of dropped things below its node.</summary>
public sealed class ItemDropEffectTester : Component
{
    [NotStored] public ItemDropEffect[] AllDropEffects = [];

    public void PlayTest()
    {
        foreach (var effect in Search()) effect.PlayTest();
    }

    public void InitAll()
    {
        Transform.LocalRotation = Quaternion.Identity;
        foreach (var effect in Search())
        {
            effect.Init();
            effect.IsDrawLine = false;
        }
        Node.Active = false;
    }

    public void DrawAll()
    {
        foreach (var effect in Search()) effect.IsDrawLine = true;
        Node.Active = true;
    }

    private ItemDropEffect[] Search() => AllDropEffects = Node.GetAll<ItemDropEffect>(Reach.Below);
}
