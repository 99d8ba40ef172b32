namespace Game.Effects.Small;

/// <summary>Shows that a figure fights in its second gear.</summary>
public sealed class SecondGearInfo : Component
{
    private const string Keyword = "SECONDORDER";

    private Material? mymaterial;

    protected override void OnEnable()
    {
        mymaterial = Node.Get<SkinnedRenderer>()?.OwnMaterial;
        mymaterial?.SetKeyword(Keyword, true);
    }

    protected override void OnDisable() => mymaterial?.SetKeyword(Keyword, false);
}
