namespace Engine.Templates;

/// <summary>Finds the assets that stored text names, and their names for writing.</summary>
public interface IAssetLookup
{
    EngineObject? Find(string path, Type type);
    string? PathOf(EngineObject asset);
}
