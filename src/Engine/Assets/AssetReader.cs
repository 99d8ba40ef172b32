namespace Engine.Assets;

/// <summary>
/// Decodes one stored asset on a pool thread. The returned function makes the object on the main thread;
/// only that function may use <paramref name="assets"/>.
/// </summary>
public delegate Func<EngineObject?> AssetReader(string name, ReadOnlyMemory<byte> file, IAssetLookup assets);
