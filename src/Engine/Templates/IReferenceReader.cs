using System.Text.Json;

namespace Engine.Templates;

/// <summary>Finds the engine objects that a text refers to.</summary>
internal interface IReferenceReader
{
    EngineObject? Read(JsonElement text, Type type);
}
