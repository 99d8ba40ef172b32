/*
 * Turns the rendered waves into assets, and adds for each battle or interface effect a small JSON
 * template that plays it.
 */
using System.Text;

namespace ContentBuilder.Sounds;

/// <summary>Each sound by itself, and for the battle as a template that holds it.</summary>
public static class SoundAssets
{
    /// <summary>
    /// Kept apart from All, whose town music already has this path.
    /// </summary>
    public static Asset Feast() => Of(Music.OfTheFeast());

    public static IEnumerable<Asset> All()
    {
        foreach (var made in Effects.All().Concat(Surroundings.All()).Concat(Music.All())) yield return Of(made);
        foreach ((var path, _) in Effects.All())
        {
            var player = """{"parts":[{"type":"SoundPlayer","fields":{"Sound":"asset:PATH"}}]}""".Replace("PATH", path);
            // "Audio/swing" gets its template at "Audio/Sources/swing".
            yield return new Asset(path.Replace("Audio/", "Audio/Sources/"), "template", Encoding.UTF8.GetBytes(player));
        }
    }

    private static Asset Of((string Path, Wave Wave) made) => new(made.Path, "sound", made.Wave.ToWav());
}
