namespace Engine.Graphics;

/// <summary>Shaders with the keyword sets that the game will need, so that none is compiled in the middle of a battle.</summary>
public sealed class ShaderSet : DataAsset
{
    public List<ShaderSetEntry> Entries = [];

    public void WarmUp()
    {
        foreach (var entry in Entries)
        {
            var shader = Shader.Find(entry.Shader);
            if (shader == null) GameConsole.Error($"ShaderSet {Name}: there is no shader \"{entry.Shader}\"", this);
            else shader.Compile(shader.MaskOf([.. entry.Keywords]));
        }
    }
}

[Stored]
public sealed class ShaderSetEntry
{
    public string Shader = "";
    public string[] Keywords = [];
}
