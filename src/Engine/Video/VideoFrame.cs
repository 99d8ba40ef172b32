namespace Engine.Video;

/// <summary>One picture of a film, bottom row first. Its pixels are good until the next one is taken.</summary>
public readonly record struct VideoFrame(long Index, int Width, int Height, ReadOnlyMemory<byte> Rgba);
