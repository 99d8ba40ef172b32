using System.Text;

namespace Engine.Assets;

/// <summary>A stored file as it is: tables, scripts, schemas, lists.</summary>
public sealed class TextFile : EngineObject
{
    private string? text;

    public TextFile(byte[] bytes) => Bytes = bytes;

    public byte[] Bytes { get; }

    /// <summary>Read as UTF-8, without a byte-order mark.</summary>
    public string Text => text ??= Encoding.UTF8.GetString(Bytes.AsSpan().StartsWith(Encoding.UTF8.Preamble) ? Bytes.AsSpan(3) : Bytes);
}
