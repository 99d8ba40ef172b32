namespace TamselCore;

/// <summary>A raw binary row: its bytes, and the columns they came with.</summary>
internal sealed record BinaryLineInfo(ByteBuffer LineData, string[] Columns);
