namespace ResourceLoad;

/// <summary>For development, assets that nobody uses go at once and shaders are found by name.</summary>
public enum ResourceLoadMode { eAssetDatabase, eAssetbundle }
