namespace Engine.Graphics;

/// <summary>The number of a value's name. Numbers start at 1 and hold for the whole run.</summary>
public readonly record struct ShaderProperty(int Id)
{
    private static readonly Dictionary<string, int> Ids = new(StringComparer.Ordinal);
    private static readonly List<string> Names = [""];

    public string Name => (uint)Id < (uint)Names.Count ? Names[Id] : "";

    public static implicit operator ShaderProperty(string name)
    {
        if (Ids.TryGetValue(name, out var id)) return new ShaderProperty(id);
        Ids.Add(name, id = Names.Count);
        Names.Add(name);
        return new ShaderProperty(id);
    }

    public static implicit operator ShaderProperty(int id) => new(id);
    public static implicit operator int(ShaderProperty property) => property.Id;

    public override string ToString() => Name;
}
