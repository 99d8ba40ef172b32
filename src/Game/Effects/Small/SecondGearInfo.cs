namespace Game.Effects.Small;

/// <summary>Shows that a figure fights in its second gear, also after something has changed what it is made of.</summary>
public sealed class SecondGearInfo : Component
{
    private const string Keyword = "SECONDORDER";

    private readonly List<Material> marked = [];
    private SkinnedRenderer? part;

    protected override void OnEnable()
    {
        part = Node.Get<SkinnedRenderer>();
        Mark();
    }

    protected override void OnLateUpdate() => Mark();

    /// <summary>What is covered now comes back later, so all of them lose it.</summary>
    protected override void OnDisable()
    {
        foreach (var material in marked)
            if (material != null) material.SetKeyword(Keyword, false);
        marked.Clear();
    }

    private void Mark()
    {
        if (part == null || part.Material is not { } shown || marked.Contains(shown) || part.OwnMaterial is not { } own) return;
        own.SetKeyword(Keyword, true);
        marked.RemoveAll(static material => material == null);
        marked.Add(own);
    }
}
