namespace Engine.Assets;

/// <summary>
/// One asset on its way into a bundle. <paramref name="Path"/> has no extension ("ui/town/notice"),
/// <paramref name="File"/> is the name inside the archive, <paramref name="Uses"/> the paths of the assets it refers to.
/// </summary>
public sealed record BundleEntry(string Path, string Kind, string File, byte[] Content, params string[] Uses);
