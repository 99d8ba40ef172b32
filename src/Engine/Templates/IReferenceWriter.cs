using System.Text.Json;

namespace Engine.Templates;

/// <summary>Writes references to engine objects in its own form.</summary>
internal interface IReferenceWriter
{
    void Write(Utf8JsonWriter writer, EngineObject target, Type declared);
}
