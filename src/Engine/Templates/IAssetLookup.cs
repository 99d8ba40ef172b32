namespace Engine.Templates;

/// <summary>Finds the assets that stored text names, and their names for writing.</summary>
public interface IAssetLookup
{
    /// <summary>It reads the content that the program carries, which may name all components.</summary>
    bool IsOwnContent => false;

    EngineObject? Find(string path, Type type);
    string? PathOf(EngineObject asset);
}
