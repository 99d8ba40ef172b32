using System.Security.Cryptography;
using System.Text;
using ContentBuilder.Fonts;
using ContentBuilder.Scripts;
using Engine.Graphics;

namespace ContentBuilder.Bundles;

/// <summary>One build: everything that the sources say becomes assets, the assets become bundles.</summary>
public sealed class ContentBuild
{
    private readonly BuildOptions options;
    private readonly Mistakes mistakes = new();
    private readonly Sources sources;
    private readonly StepCache cache;
    private readonly Generators generators;

    public ContentBuild(BuildOptions options)
    {
        this.options = options;
        sources = new(options.Repository, options.Content);
        cache = new(options.Cache, sources);
        generators = new(cache);
    }

    /// <summary>Files that were written; none when there are mistakes.</summary>
    public IReadOnlyCollection<string> Written { get; private set; } = [];
    public IReadOnlyCollection<string> Mistakes => mistakes.Lines;

    public bool Run()
    {
        StoredTypes.Register(typeof(Game.StartUp.Launcher).Assembly);
        var texts = new Texts(sources, mistakes);
        var tables = new TableCompiler(sources, texts, mistakes);
        var assets = new List<Asset>();
        assets.AddRange(generators.Run(options.MakesModels));
        // the screens that come before any bundle bring their own signs
        assets.AddRange(assets.Where(asset => asset.Bundle == "UI/Atlas/common").Select(BuiltIn).ToArray());
        assets.AddRange(tables.Compile());
        assets.AddRange(ScriptFiles.All(sources, texts, mistakes));
        assets.AddRange(Shaders());
        assets.AddRange(Materials());
        assets.Add(new Asset("version/hotversion", "text", "a|1|1"u8.ToArray()));
        assets.Add(new Asset("ABMD5Manifest", "data", """{"type":"AssetBuildMd5Manifest","name":"ABMD5Manifest"}"""u8.ToArray()) { Bundle = "abmd5mainfest" });
        if (options.MakesModels) assets.AddRange(Typefaces.All(mistakes).Select(BuiltIn));
        assets = CompileTemplates(assets, texts);

        var index = new AssetIndex(assets);
        index.CheckUses(mistakes);
        new TableReferences(tables, index, mistakes).Check();
        if (mistakes.Lines.Count > 0) return false;
        return Save(index, tables);
    }

    private static Asset BuiltIn(Asset asset) => asset with { Bundle = BundleFolder.BuiltIn };

    private bool Save(AssetIndex index, TableCompiler tables)
    {
        var folder = new BundleFolder(options.Target);
        foreach (var bundle in index.Bundles) folder.AddBundle(bundle.Key, [.. bundle]);
        folder.AddManifest(index.Manifest());
        foreach ((var name, var text) in tables.AsText) folder.AddFile($"tables/{name}.txt", Encoding.UTF8.GetBytes(text));
        foreach ((var name, var file) in sources.Find("fights", ".json"))
            folder.AddFile($"fights/{name}.bytes", ProtoUtils.Serialize(ReadyFight.Parse(File.ReadAllText(file))));
        using var publisher = new Publisher(options.KeyFile);
        folder.AddFile("patch.pem", publisher.PublicHalf);

        var changed = folder.Changed();
        if (changed.Count > 0) EngineCheck.Run(options.Target, folder.Names, changed, mistakes);
        if (mistakes.Lines.Count > 0) return false;
        if (changed.Count > 0 || folder.Gone.Any())
        {
            folder.Save(changed);
            File.WriteAllText(Path.Combine(options.Target, "listsetting"), ListOf(folder.Names.Where(name => !PackageShelf.Holds(name))));
            new PackageShelf(options.Target).Fill();
            folder.Finish();
        }
        new UpdateShelf(Path.Combine(options.Target, "..", "update"), publisher).Fill(ChangedLater(index, publisher));
        Written = [.. changed.Keys.Order(StringComparer.Ordinal)];
        return true;
    }

    /// <summary>A signature is never the same twice, so the patch stays as it is until its source or the key changes.</summary>
    private IEnumerable<Asset> ChangedLater(AssetIndex index, Publisher publisher)
    {
        var patch = Path.Combine(AppContext.BaseDirectory, "LampFeast.dll");
        List<Asset> newer = [.. UpdateShelf.NewerScripts(sources)];
        if (options.MakesModels)
        {
            newer.AddRange(generators.RunForUpdate());
            newer.AddRange(cache.Get("patch", ["content/update/patch", options.KeyFile], () => [UpdateShelf.PatchOf(patch, publisher)]));
        }
        return UpdateShelf.PartOf(index, sources).Where(asset => !newer.Exists(other => (other.Path, other.Kind) == (asset.Path, asset.Kind))).Concat(newer);
    }

    /// <summary>Checksum, name and size of each file that the game brings along.</summary>
    private string ListOf(IEnumerable<string> names)
    {
        var list = new StringBuilder();
        foreach (var name in names)
        {
            var content = File.ReadAllBytes(Path.Combine(options.Target, name));
            list.Append(Convert.ToHexStringLower(MD5.HashData(content))).Append('|').Append(name).Append('|').Append(content.Length).Append('\n');
        }
        return list.ToString();
    }

    private List<Asset> CompileTemplates(List<Asset> assets, Texts texts)
    {
        var compiler = new TemplateCompiler(sources, texts, mistakes);
        var templates = new Dictionary<string, Asset>();
        foreach (var made in assets.Where(asset => asset.Kind == "template" && asset.Bundle != BundleFolder.BuiltIn)) templates[made.Path] = made;
        foreach ((var path, var file) in sources.Find("templates", ".json")) templates[path] = new Asset(path, "template", File.ReadAllBytes(file));
        foreach ((var path, var file) in sources.Find("builtin", ".json")) templates[path] = BuiltIn(new Asset(path, "template", File.ReadAllBytes(file)));
        foreach ((var path, var file) in sources.Find("assets", ".json")) templates[path] = new Asset(path, "data", File.ReadAllBytes(file));
        foreach ((var path, var template) in templates) compiler.Add(path, template.Content);

        var all = assets.Where(asset => asset.Kind != "template").ToList();
        // parts that others take are no templates of their own
        foreach ((var path, var template) in templates.Where(template => !template.Key.StartsWith("Parts/", StringComparison.Ordinal)))
            if (compiler.Compile(path) is { } done) all.Add(template with { Kind = done.Kind, Content = done.Json, Uses = done.Uses });
        return all;
    }

    private IEnumerable<Asset> Shaders()
    {
        var root = Path.Combine(sources.Content, "shaders");
        foreach ((var name, var file) in sources.Find("shaders", ".glsl").Where(shader => !shader.Name.StartsWith("Lib/", StringComparison.Ordinal)))
        {
            Asset? shader = null;
            try
            {
                var text = ShaderText.Include(File.ReadAllText(file), part => File.Exists(Path.Combine(root, part + ".glsl")) ? File.ReadAllText(Path.Combine(root, part + ".glsl")) : null);
                ShaderText.Parse(text);
                shader = new Asset("Shaders/" + name, "shader", Encoding.UTF8.GetBytes(text)) { Bundle = "allshader" };
            }
            catch (ShaderException e)
            {
                mistakes.Add($"shaders/{name}.glsl", e.Message);
            }
            if (shader != null) yield return shader;
        }
    }

    private IEnumerable<Asset> Materials()
    {
        foreach ((var name, var file) in sources.Find("materials", ".json"))
        {
            var text = File.ReadAllBytes(file);
            string[] textures = [.. Encoding.UTF8.GetString(text).Split('"').Where(word => word.StartsWith("asset:", StringComparison.Ordinal)).Select(word => word[6..])];
            yield return new Asset("Common/Materials/" + name, "material", text) { Bundle = "Common/Materials", Uses = textures };
        }
    }
}
