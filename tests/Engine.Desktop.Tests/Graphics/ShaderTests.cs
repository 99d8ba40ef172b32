/*
 * Compiles the shader files of the content folder on a real graphics device and then checks the
 * material files against them. The shader loop comes first, because materials name their shaders.
 * Compile errors reach the world's error list rather than the caller, so the last assertion reads
 * it.
 */
using System.Text.Json;

namespace Engine.Desktop.Tests.Graphics;

/// <summary>The shaders of the game on the real compiler.</summary>
public sealed class ShaderTests : IDisposable
{
    private static readonly string Folder = Path.Combine(FindRoot(), "content", "shaders");
    private readonly WindowWorld world = new();

    public void Dispose() => world.Dispose();

    /// <summary>Each keyword alone, and all of them at once.</summary>
    [Fact]
    public void Every_shader_compiles_with_its_keywords_and_every_material_fits_its_shader()
    {
        foreach (var file in Directory.GetFiles(Folder, "*.glsl", SearchOption.AllDirectories).Where(file => !file.Contains("Lib")))
        {
            // The second argument fetches included text by its name relative to the shader folder.
            var text = ShaderText.Parse(File.ReadAllText(file), name => File.ReadAllText(Path.Combine(Folder, name + ".glsl")));
            Assert.Equal(Path.GetRelativePath(Folder, file).Replace('\\', '/'), text.Name + ".glsl");
            var set = DataAsset.Create<ShaderSet>();
            _ = new Shader(text);
            set.Entries.Add(new ShaderSetEntry { Shader = text.Name });
            // With keywords A and B the set holds four entries: none, A, B, and A with B.
            foreach (var keyword in text.Keywords) set.Entries.Add(new ShaderSetEntry { Shader = text.Name, Keywords = [keyword] });
            set.Entries.Add(new ShaderSetEntry { Shader = text.Name, Keywords = [.. text.Keywords] });
            set.WarmUp();
        }
        foreach (var file in Directory.GetFiles(Path.Combine(Folder, "..", "materials"), "*.json"))
        {
            var material = MaterialText.Read(File.ReadAllBytes(file), new AnyTexture());
            // Without "values" the default enumerator yields nothing, so such a material passes.
            foreach (var value in JsonDocument.Parse(File.ReadAllBytes(file)).RootElement.TryGetProperty("values", out var values) ? values.EnumerateObject() : default)
                Assert.True(material.HasProperty(value.Name), $"{Path.GetFileName(file)}: {material.Shader.Name} has no {value.Name}");
        }
        Assert.Equal("", string.Join('\n', world.TakeErrors()));
    }

    /// <summary>
    /// Answers any lookup with white, so materials load without their pictures.
    /// </summary>
    private sealed class AnyTexture : IAssetLookup
    {
        public EngineObject? Find(string path, Type type) => Texture.White;
        public string? PathOf(EngineObject asset) => null;
    }

    private static string FindRoot()
    {
        // Climbs from the test binaries until the solution file appears; above the root there is
        // no parent, and it throws.
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Duskhollow.slnx"))) folder = Path.GetDirectoryName(folder) ?? throw new DirectoryNotFoundException("no repository around the tests");
        return folder;
    }
}
