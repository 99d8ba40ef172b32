using Engine.Assets;
using Engine.Desktop.Fonts;
using Engine.Desktop.Graphics;
using Engine.Graphics;
using Engine.Rendering;
using Engine.UI;

namespace ContentBuilder.Bundles;

/// <summary>Reads every template and asset once with the engine itself. Each line that it logs is a mistake in the content.</summary>
internal sealed class EngineCheck(string target, IReadOnlyDictionary<string, byte[]> changed, AssetIndex index)
{
    private const string Own = BundleFolder.BuiltIn + BundleFolder.Ending;

    private readonly Dictionary<string, Bundle> bundles = [];
    private readonly List<(string Place, string Text)> heard = [];
    private readonly HashSet<Asset> seen = [];
    private string place = "";

    private IAssetLookup Everywhere => bundles.Values.First();

    /// <param name="parts">Trees that others are made of; only asked for after a mistake.</param>
    public void Run(IEnumerable<string> names, Func<IEnumerable<Asset>> parts, Mistakes mistakes)
    {
        var output = Console.Error;
        GameConsole.Written += Hear;
        Console.SetError(TextWriter.Null);
        try
        {
            var saved = Path.Combine(Path.GetTempPath(), $"duskhollow-content-{Environment.ProcessId}");
            StartWorld(saved);
            Open(names);
            CheckFiles();
            if (heard.Count == 0) CheckBundles();
            if (heard.Count > 0) Blame(parts(), mistakes);
            FrameLoop.Stop();
            if (Directory.Exists(saved)) Directory.Delete(saved, recursive: true);
        }
        finally
        {
            Console.SetError(output);
            GameConsole.Written -= Hear;
        }
    }

    private void Hear(MessageKind kind, string text, EngineObject? about)
    {
        if (kind == MessageKind.Error) heard.Add((place, text));
    }

    private void StartWorld(string saved)
    {
        // only there may templates name what steers the program
        Directory.CreateDirectory(saved);
        if (changed.TryGetValue(Own, out var own)) File.WriteAllBytes(Path.Combine(saved, Own), own);
        else if (File.Exists(Path.Combine(target, Own))) File.Copy(Path.Combine(target, Own), Path.Combine(saved, Own), overwrite: true);
        FrameLoop.Start(new HeadlessWindow(), new StartSettings { PersistentFolder = saved, PackagedFolder = saved });
        EngineServices.Start(new());
        RenderPipeline.Start(new RecordingDevice(), new SkiaImageCodec());
        UiSystem.Start(null, new SkiaGlyphSource(), null);
    }

    private void Open(IEnumerable<string> names)
    {
        foreach (var name in names.Where(name => name != Own && !name.EndsWith(".txt", StringComparison.Ordinal) && Path.GetExtension(name) is "" or BundleFolder.Ending))
            if ((changed.TryGetValue(name, out var content) ? Bundle.Open(content) : Bundle.Open(Path.Combine(target, name))) is { } bundle) bundles[name] = bundle;
        // shaders come first: materials ask for them by name
        foreach ((var name, var bundle) in bundles.Where(bundle => bundle.Key.Contains("allshader")))
        {
            place = name;
            bundle.LoadAll(typeof(Shader));
        }
    }

    private void CheckFiles()
    {
        HashSet<string> fresh = [.. bundles.Where(bundle => changed.ContainsKey(bundle.Key)).Select(bundle => bundle.Value.Name), .. changed.ContainsKey(Own) ? [Own] : (string[])[]];
        foreach (var asset in index.All) CheckFile(asset, fresh);
    }

    /// <summary>What it uses comes first, so that each file answers for itself alone.</summary>
    private void CheckFile(Asset asset, HashSet<string> fresh)
    {
        if (!seen.Add(asset)) return;
        foreach (var used in asset.Uses.SelectMany(index.At)) CheckFile(used, fresh);
        if (asset.Source is not { } file || !fresh.Contains(BundleFolder.NameOf(asset.Bundle))) return;
        place = file;
        var type = asset.Kind switch { "material" => typeof(Material), "data" => typeof(DataAsset), _ => typeof(Node) };
        var made = asset.Bundle == BundleFolder.BuiltIn ? BuiltIn.Load(asset.Path, type) : Everywhere.Find(asset.Path, type);
        if (made != null) CheckFields(made);
    }

    private void CheckBundles()
    {
        foreach ((var name, var bundle) in bundles.Where(bundle => changed.ContainsKey(bundle.Key)))
        {
            place = name;
            foreach (var asset in bundle.LoadAll(typeof(EngineObject))) CheckFields(asset);
        }
        if (!changed.ContainsKey(Own)) return;
        place = Own;
        foreach (var asset in BuiltIn.LoadAll("", typeof(EngineObject))) CheckFields(asset);
    }

    /// <summary>Whoever takes a part complains about its mistakes, too; they stand in the smallest tree that does.</summary>
    private void Blame(IEnumerable<Asset> parts, Mistakes mistakes)
    {
        var complaints = heard.ToArray();
        var origins = new Dictionary<string, (string Place, string What)>();
        foreach (var part in parts.OrderBy(part => part.Content.Length))
        {
            heard.Clear();
            StoredText.Read(part.Content, Everywhere);
            foreach ((_, var text) in heard) origins.TryAdd(Fault(text), (part.Place, WithoutNode(text)));
        }
        foreach ((var file, var text) in complaints)
            if (origins.TryGetValue(Fault(text), out var origin)) mistakes.Add(origin.Place, origin.What);
            else mistakes.Add(file, text);
    }

    /// <summary>"Town, Town/Window/Head: Label has no ..." is about a node of the template Town.</summary>
    private static string WithoutNode(string text) => text[(text.IndexOf(": ", StringComparison.Ordinal) is >= 0 and var end ? end + 2 : 0)..];

    /// <summary>Without the class as well: a label that follows the language becomes another one.</summary>
    private static string Fault(string text)
    {
        var what = WithoutNode(text);
        var member = what.IndexOf('.');
        return member < what.IndexOf(':') ? what[(member + 1)..] : what;
    }

    private static void CheckFields(EngineObject asset)
    {
        if (asset is not Node node) return;
        foreach (var component in node.GetAll<Component>(Reach.AllBelow))
            if (component is IFieldCheck check) check.CheckFields();
    }
}
