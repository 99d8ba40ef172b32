using System.Collections;
using System.Runtime.CompilerServices;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Game.App.Settings;

/// <summary>Writes values, records and settings assets as JSON, in the form that <see cref="JSONParser"/> reads.</summary>
public static class JSONEncoder
{
    internal const string HeadMark = "//////>";

    private static readonly JsonSerializerOptions Readable = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>Empty for an object of a kind that has no form.</summary>
    public static string ToJSON(object? obj)
    {
        var json = new StringBuilder();
        return Write(json, obj) ? json.ToString() : "";
    }

    /// <summary>Behind a line with the given content.</summary>
    public static string ToJSON(object? obj, string? JsonHeadTag) =>
        string.IsNullOrEmpty(JsonHeadTag) ? ToJSON(obj) : InsertJsonHeadTag(JsonHeadTag, ToJSON(obj));

    /// <summary>Behind a line that names the object's type.</summary>
    public static string ToJSON(object? obj, bool useDefaultJsonHeadTag)
    {
        if (!useDefaultJsonHeadTag) return ToJSON(obj);
        ArgumentNullException.ThrowIfNull(obj);
        var type = obj.GetType();
        return InsertJsonHeadTag($"{type.Assembly.GetName().Name}::{type.Namespace ?? " "}::{type.Name}", ToJSON(obj));
    }

    public static string InsertJsonHeadTag(string headTagContent, string json) => HeadMark + headTagContent + "\n" + json;

    /// <summary>False when there is no form for the value; then nothing has been written.</summary>
    private static bool Write(StringBuilder json, object? value)
    {
        RuntimeHelpers.EnsureSufficientExecutionStack();
        switch (value)
        {
            case null:
                json.Append("null");
                return true;
            case string or bool or char or Enum:
                json.Append(Quote(value.ToString()!));
                return true;
            case float or double:
                json.Append(Number(value));
                return true;
            case Rect rect:
                json.Append($$"""{"x":{{Number(rect.X)}},"y":{{Number(rect.Y)}},"width":{{Number(rect.Width)}},"height":{{Number(rect.Height)}}}""");
                return true;
            case Color color:
                json.Append($$"""{"r":{{Number(color.R)}},"g":{{Number(color.G)}},"b":{{Number(color.B)}},"a":{{Number(color.A)}}}""");
                return true;
            case Color32 color:
                json.Append($$"""{"r":{{color.R}},"g":{{color.G}},"b":{{color.B}},"a":{{color.A}}}""");
                return true;
            case Array list:
                WriteList(json, list);
                return true;
            case EngineObject asset and not JScriptableObject:
                json.Append(JScriptableObjectDataWraper.EncodeJSON(asset) is { Length: > 0 } reference ? reference : "null");
                return true;
            default:
                return WriteOther(json, value, value.GetType());
        }
    }

    private static bool WriteOther(StringBuilder json, object value, Type type)
    {
        if (type.IsPrimitive) json.Append(value);
        else if (JsonFields.IsList(type)) WriteList(json, (IList)value);
        else if (JsonFields.IsDictionary(type)) WriteDictionary(json, (IDictionary)value);
        else if (type.IsValueType || value is JScriptableObject) WriteRecord(json, value);
        else return false;
        return true;
    }

    private static void WriteMember(StringBuilder json, object? value)
    {
        if (!Write(json, value)) json.Append("null");
    }

    private static void WriteList(StringBuilder json, IList list)
    {
        json.Append('[');
        foreach (var item in list)
        {
            Separate(json, '[');
            WriteMember(json, item);
        }
        json.Append(']');
    }

    private static void WriteDictionary(StringBuilder json, IDictionary dictionary)
    {
        json.Append('[');
        foreach (DictionaryEntry entry in dictionary)
        {
            Separate(json, '[');
            json.Append('{').Append(Quote(Convert.ToString(entry.Key) ?? "")).Append(':');
            WriteMember(json, entry.Value);
            json.Append('}');
        }
        json.Append(']');
    }

    private static void WriteRecord(StringBuilder json, object record)
    {
        json.Append('{');
        foreach (var field in JsonFields.Of(record.GetType()))
        {
            Separate(json, '{');
            json.Append(Quote(field.Name)).Append(':');
            WriteMember(json, field.GetValue(record));
        }
        json.Append('}');
    }

    private static void Separate(StringBuilder json, char opening)
    {
        if (json[^1] != opening) json.Append(',');
    }

    private static string Quote(string text) => JsonSerializer.Serialize(text, Readable);

    /// <summary>JSON knows no infinity: such a number becomes a text.</summary>
    private static string Number(object value) => value switch
    {
        float number => float.IsFinite(number) ? number.ToString("G7") : Quote(number.ToString()),
        double number => double.IsFinite(number) ? number.ToString("G15") : Quote(number.ToString()),
        _ => value.ToString()!,
    };
}
