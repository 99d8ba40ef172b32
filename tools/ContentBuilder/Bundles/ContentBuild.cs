using System.Security.Cryptography;
using System.Text;
using ContentBuilder.Fonts;
using ContentBuilder.Scripts;

namespace ContentBuilder.Bundles;

/// <summary>One build: everything that the sources say becomes assets, the assets become bundles.</summary>
public sealed class ContentBuild
{
    private static readonly string[] MaterialKeys = ["shader", "queue", "instancing", "keywords", "values"];

    private readonly BuildOptions options;
    private readonly Sources sources;
    private readonly Mistakes mistakes;
    private readonly StepCache cache;
    private readonly Generators generators;

    public ContentBuild(BuildOptions options)
    {
        this.options = options;
        sources = new(options.Repository, options.Content);
        mistakes = new(sources);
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
        assets.AddRange(ScriptFiles.All(sources, texts, mistakes));
        assets.AddRange(ShaderFiles.All(sources, mistakes));
        assets.AddRange(Materials());
        assets.Add(new Asset("version/hotversion", "text", "a|1|1"u8.ToArray()));
        assets.Add(new Asset("ABMD5Manifest", "data", """{"type":"AssetBuildMd5Manifest","name":"ABMD5Manifest"}"""u8.ToArray()) { Bundle = "abmd5mainfest" });
        if (options.MakesModels) assets.AddRange(Typefaces.All(mistakes).Select(BuiltIn));
        var templates = new TemplateCompiler(sources, texts, mistakes);
        var written = Templates(assets).ToArray();
        foreach (var template in written) templates.Add(template);
        // whoever uses a file that cannot be read would complain, too
        if (mistakes.Lines.Count > 0) return false;
        assets = [.. assets.Where(asset => asset.Kind != "template"), .. tables.Compile(), .. templates.Compile()];

        var index = new AssetIndex(assets);
        index.CheckUses(templates.Uses, mistakes);
        if (tables.AreCellsSound) new TableReferences(tables, index, mistakes).Check();
        if (mistakes.Lines.Count > 0) return false;
        return Save(index, tables, written);
    }

    private static Asset BuiltIn(Asset asset) => asset with { Bundle = BundleFolder.BuiltIn };

    private bool Save(AssetIndex index, TableCompiler tables, Asset[] templates)
    {
        var folder = new BundleFolder(options.Target);
        foreach (var bundle in index.Bundles) folder.AddBundle(bundle.Key, [.. bundle]);
        folder.AddManifest(index.Manifest());
        foreach ((var name, var text) in tables.AsText) folder.AddFile($"tables/{name}.txt", Encoding.UTF8.GetBytes(text));
        foreach ((var name, var file) in sources.Find("fights", ".json"))
            if (ReadFight(file) is { } fight) folder.AddFile($"fights/{name}.bytes", fight);
        using var publisher = new Publisher(options.KeyFile);
        folder.AddFile("patch.pem", publisher.PublicHalf);

        var changed = folder.Changed();
        if (changed.Count > 0) new EngineCheck(options.Target, changed, index).Run(folder.Names, () => Parts(templates), mistakes);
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

    /// <summary>Those of the builder, and those of authors, which come last and replace them.</summary>
    private IEnumerable<Asset> Templates(IEnumerable<Asset> made) =>
    [
        .. made.Where(asset => asset.Kind == "template" && asset.Bundle != BundleFolder.BuiltIn),
        .. sources.Find("templates", ".json").Select(found => Read(found.Name, "template", found.File)),
        .. sources.Find("builtin", ".json").Select(found => BuiltIn(Read(found.Name, "template", found.File))),
        .. sources.Find("assets", ".json").Select(found => Read(found.Name, "data", found.File)),
    ];

    /// <summary>By themselves they need not be whole, so that nobody hears what they lack.</summary>
    private IEnumerable<Asset> Parts(Asset[] templates)
    {
        var unheard = new Mistakes(sources);
        var compiler = new TemplateCompiler(sources, new Texts(sources, unheard), unheard);
        foreach (var template in templates) compiler.Add(template);
        return compiler.CompileParts();
    }

    private Asset Read(string path, string kind, string file) =>
        new(path, kind, Encoding.UTF8.GetBytes(mistakes.ReadText(file))) { Source = sources.PlaceOf(file) };

    private byte[]? ReadFight(string file)
    {
        string text = mistakes.ReadText(file), place = sources.PlaceOf(file);
        if (mistakes.ReadJson(place, text) == null) return null;
        try
        {
            return ProtoUtils.Serialize(ReadyFight.Parse(text));
        }
        catch (Exception e)
        {
            mistakes.Add(place, e.Message);
            return null;
        }
    }

    private IEnumerable<Asset> Materials()
    {
        foreach ((var name, var file) in sources.Find("materials", ".json"))
        {
            var material = Read("Common/Materials/" + name, "material", file);
            var text = Encoding.UTF8.GetString(material.Content);
            foreach ((var key, _) in mistakes.ReadJson(material.Place, text) ?? [])
                if (!MaterialKeys.Contains(key)) mistakes.Add(material.Place, $"a material has no {key}");
            string[] textures = [.. text.Split('"').Where(word => word.StartsWith("asset:", StringComparison.Ordinal)).Select(word => word[6..])];
            yield return material with { Bundle = "Common/Materials", Uses = textures };
        }
    }
}
