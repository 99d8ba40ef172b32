using System.Text.Json.Nodes;

namespace ContentBuilder.Templates;

/// <summary>Lays what an author writes over what a style or another template gives.</summary>
internal static class Merge
{
    private const string Behind = "behind";

    /// <summary>Parts are matched by class, children by name; what has no match is added, and with "behind" drawn before all others.</summary>
    public static JsonObject Node(JsonObject below, JsonObject above)
    {
        var result = (JsonObject)below.DeepClone();
        foreach ((var key, var value) in above)
        {
            result[key] = (key, result[key], value) switch
            {
                ("$place", not null, not null) => $"{result[key]} {value}",
                ("parts", JsonArray old, JsonArray own) => Items(old, own, "type", Fields),
                ("children", JsonArray old, JsonArray own) => Items(old, own, "name", Node),
                (_, JsonObject old, JsonObject own) => Fields(old, own),
                _ => value?.DeepClone(),
            };
        }
        return result;
    }

    public static JsonObject Fields(JsonObject below, JsonObject above)
    {
        var result = (JsonObject)below.DeepClone();
        foreach ((var key, var value) in above)
            result[key] = result[key] is JsonObject old && value is JsonObject own ? Fields(old, own) : value?.DeepClone();
        return result;
    }

    private static JsonArray Items(JsonArray below, JsonArray above, string key, Func<JsonObject, JsonObject, JsonObject> merge)
    {
        var result = (JsonArray)below.DeepClone();
        var behind = 0;
        foreach (var own in above.OfType<JsonObject>())
        {
            var at = result.ToList().FindIndex(old => old is JsonObject && own[key] != null && old[key]?.ToString() == own[key]!.ToString());
            if (at >= 0) result[at] = merge((JsonObject)result[at]!, own);
            else if (own[Behind] == null) result.Add(own.DeepClone());
            else
            {
                var first = (JsonObject)own.DeepClone();
                first.Remove(Behind);
                result.Insert(behind++, first);
            }
        }
        return result;
    }
}
