using System.Text;
using Engine.Graphics;

namespace ContentBuilder.Bundles;

/// <summary>Bundles hold shaders whole: with the parts below Lib/ that they include.</summary>
public static class ShaderFiles
{
    public static IEnumerable<Asset> All(Sources sources, Mistakes mistakes)
    {
        var texts = sources.Find("shaders", ".glsl").ToDictionary(found => found.Name, found => mistakes.ReadText(found.File, mayBeEmpty: false));
        var files = new Dictionary<string, string>();
        foreach ((var name, var text) in texts.Where(shader => !IsPart(shader.Key)))
        {
            var place = PlaceOf(name);
            Asset? shader = null;
            string? whole = null;
            try
            {
                whole = ShaderText.Include(text, texts.GetValueOrDefault);
                var called = ShaderText.Parse(whole).Name;
                if (!files.TryAdd(called, place)) mistakes.Add(place, $"{files[called]} has the name {called}, too");
                shader = new Asset("Shaders/" + name, "shader", Encoding.UTF8.GetBytes(whole)) { Bundle = "allshader" };
            }
            catch (ShaderException e)
            {
                foreach ((var part, var fault) in (whole == null ? [] : Faults(name, texts)).DefaultIfEmpty((place, e.Message))) mistakes.Add(part, fault);
            }
            if (shader != null) yield return shader;
        }
    }

    private static bool IsPart(string name) => name.StartsWith("Lib/", StringComparison.Ordinal);

    private static string PlaceOf(string name) => $"shaders/{name}.glsl";

    /// <summary>Each text by itself: there a line has the number that it has in the file.</summary>
    private static IEnumerable<(string Place, string Fault)> Faults(string name, Dictionary<string, string> texts)
    {
        foreach ((var part, var text) in texts.Where(text => IsPart(text.Key)))
            if (FaultIn($"{text}\nshader \"{part}\"\npass\n") is { } fault) yield return (PlaceOf(part), fault);
        if (FaultIn(texts[name]) is { } own) yield return (PlaceOf(name), own);
    }

    private static string? FaultIn(string text)
    {
        try
        {
            ShaderText.Parse(text, _ => "");
            return null;
        }
        catch (ShaderException e)
        {
            return e.Message;
        }
    }
}
