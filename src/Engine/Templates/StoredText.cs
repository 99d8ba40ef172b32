namespace Engine.Templates;

/// <summary>Templates and assets as text.</summary>
public static class StoredText
{
    /// <summary>A template's root node, or an asset.</summary>
    public static EngineObject? Read(ReadOnlyMemory<byte> json, IAssetLookup assets) => throw new NotImplementedException();

    public static byte[] Write(EngineObject source, IAssetLookup assets) => throw new NotImplementedException();

    /// <summary>The fields of a living object; references hold in this run only.</summary>
    public static string WriteFields(EngineObject source) => throw new NotImplementedException();

    public static void ReadFields(EngineObject target, string json) => throw new NotImplementedException();
}
