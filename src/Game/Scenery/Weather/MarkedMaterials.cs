namespace Game.Scenery.Weather;

/// <summary>
/// Switches a keyword on materials that several marks may share: the first mark brings it, the last one takes it away. Copies that were
/// made in the meantime lose it too.
/// </summary>
internal sealed class MarkedMaterials(string keyword)
{
    private readonly Dictionary<WeatherMark, (Renderer Shown, Material Material)> prepared = [];
    private readonly Dictionary<Material, int> matMarks = [];

    public void Prepare(WeatherMark mark)
    {
        if (mark.Node.Get<Renderer>() is not { Material: { } material } renderer || !prepared.TryAdd(mark, (renderer, material))) return;
        matMarks[material] = matMarks.GetValueOrDefault(material) + 1;
        material.SetKeyword(keyword, true);
    }

    public void Clear(WeatherMark mark)
    {
        if (!prepared.Remove(mark, out var entry)) return;
        if (--matMarks[entry.Material] == 0) matMarks.Remove(entry.Material);
        Free(entry.Material);
    }

    public void Clear()
    {
        Material[] materials = [.. matMarks.Keys];
        matMarks.Clear();
        prepared.Clear();
        foreach (var material in materials) Free(material);
    }

    private void Free(Material material)
    {
        foreach (var other in material.Kin)
            if (!matMarks.ContainsKey(other) && !IsShown(other)) other.SetKeyword(keyword, false);
    }

    private bool IsShown(Material material)
    {
        foreach (var (renderer, _) in prepared.Values)
            if (renderer != null && ReferenceEquals(renderer.Material, material)) return true;
        return false;
    }
}
