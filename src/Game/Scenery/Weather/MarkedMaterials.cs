namespace Game.Scenery.Weather;

/// <summary>Switches a keyword on materials that several marks may share: the first mark brings it, the last one takes it away.</summary>
internal sealed class MarkedMaterials(string keyword)
{
    private readonly Dictionary<Material, int> matMarks = [];

    public void Prepare(WeatherMark mark)
    {
        if (MaterialOf(mark) is not { } material) return;
        matMarks.TryGetValue(material, out var count);
        matMarks[material] = count + 1;
        if (count == 0) material.SetKeyword(keyword, true);
    }

    public void Clear(WeatherMark mark)
    {
        if (MaterialOf(mark) is not { } material || !matMarks.TryGetValue(material, out var count)) return;
        matMarks[material] = count - 1;
        if (count > 1) return;
        material.SetKeyword(keyword, false);
        matMarks.Remove(material);
    }

    public void Clear()
    {
        foreach (var material in matMarks.Keys)
            if (material != null) material.SetKeyword(keyword, false);
        matMarks.Clear();
    }

    private static Material? MaterialOf(WeatherMark mark) => mark.Node.Get<Renderer>() is { Material: { } material } ? material : null;
}
