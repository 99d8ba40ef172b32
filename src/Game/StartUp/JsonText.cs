using System.Text.Json;

namespace Game.StartUp;

/// <summary>Members of answers from outside, which may write a number as a number or as a text.</summary>
internal static class JsonText
{
    /// <summary>Throws when the member is missing or null.</summary>
    public static string Text(this JsonElement json, string member)
    {
        if (!json.TryGetProperty(member, out var value)) throw new FormatException($"'{member}' is missing");
        return value.ValueKind switch
        {
            JsonValueKind.Null => throw new FormatException($"'{member}' is null"),
            JsonValueKind.String => value.GetString()!,
            _ => value.GetRawText(),
        };
    }

    public static long Number(this JsonElement json, string member) => long.Parse(json.Text(member));
}
