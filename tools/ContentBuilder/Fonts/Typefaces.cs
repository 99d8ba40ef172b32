using System.Text;
using Engine.Fonts;

namespace ContentBuilder.Fonts;

/// <summary>Two typefaces come from the system's font packages, with their licences; the signs among the battle's numbers are our own.</summary>
public static class Typefaces
{
    private const string Root = "/usr/share/fonts/truetype", Licences = "/usr/share/doc";

    private static readonly (string Path, string File, string Package, string Fallback)[] Faces =
    [
        ("Default", "wqy/wqy-microhei.ttc", "fonts-wqy-microhei", ""),
        ("Fonts/LampHand", "quicksand/Quicksand-Bold.ttf", "fonts-quicksand", "Default"),
        // the loading window takes the font of its status line with it when it goes
        ("Launcher/Status", "quicksand/Quicksand-Bold.ttf", "fonts-quicksand", "Default"),
    ];

    public static IEnumerable<Asset> All(Mistakes mistakes)
    {
        foreach ((var path, var name, var package, var fallback) in Faces)
        {
            string file = Path.Combine(Root, name), licence = Path.Combine(Licences, package, "copyright");
            if (!File.Exists(file))
            {
                mistakes.Add("fonts", $"please install the package {package}");
                continue;
            }
            yield return new Asset(path, "font", FontFile.Write([File.ReadAllBytes(file)], fallback)) { Uses = fallback == "" ? [] : [fallback] };
            if (path.StartsWith("Launcher/", StringComparison.Ordinal)) continue;
            yield return new Asset($"Licences/{package}", "text", File.Exists(licence) ? File.ReadAllBytes(licence) : Encoding.UTF8.GetBytes(package));
        }
        yield return Signs("Fonts/Energy", ('a', "flame"), ('k', "battle"));
        yield return Signs("Fonts/Guard", ('a', "shield"));
    }

    /// <summary>The battle writes these letters before a number, and everything else as titles do.</summary>
    private static Asset Signs(string path, params (char, string)[] signs) =>
        new(path, "font", FontFile.Write([SignTypeface.Make(path[(path.LastIndexOf('/') + 1)..], signs)], "Fonts/LampHand")) { Uses = ["Fonts/LampHand"] };
}
