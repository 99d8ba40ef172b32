/*
 * Writes a reference as the target's instance id and finds the object again in a static table, so
 * only ids written earlier in the same process can be read. The table holds weak references and
 * keeps no object alive.
 */
using System.Text.Json;

namespace Engine.Templates;

/// <summary>References by instance id: valid as long as the objects live.</summary>
internal sealed class LivingReferences : IReferenceReader, IReferenceWriter
{
    private const string Id = "instanceID";

    private static readonly Dictionary<int, WeakReference<EngineObject>> Written = [];

    /// <summary>
    /// Text of the wrong shape throws, while an unknown id, a collected object or one of another
    /// type gives null.
    /// </summary>
    public EngineObject? Read(JsonElement text, Type type)
    {
        if (text.ValueKind != JsonValueKind.Object || !text.TryGetProperty(Id, out var id) || !id.TryGetInt32(out var number))
            throw new FormatException($"{text} is no reference");
        return Written.TryGetValue(number, out var entry) && entry.TryGetTarget(out var target) && target != null && type.IsInstanceOfType(target)
            ? target
            : null;
    }

    public void Write(Utf8JsonWriter writer, EngineObject target, Type declared)
    {
        Written[target.InstanceId] = new(target);
        writer.WriteStartObject();
        writer.WriteNumber(Id, target.InstanceId);
        writer.WriteEndObject();
    }
}
