/*
 * Keeps a download in memory and offers it as bytes or as UTF-8 text, even after Release.
 */
using System.Text;

namespace Game.Downloads;

public sealed class MemorySaver : DownloadFileSaver
{
    private MemoryStream? memoryStream;
    private byte[] released = [];

    /// <summary>What has come; after the download too.</summary>
    public byte[] Bytes => memoryStream?.ToArray() ?? released;
    public string Text => Encoding.UTF8.GetString(Bytes);

    public override void Initialize(bool readCache, out long cacheLength)
    {
        // A stream left from an earlier attempt is reused. With readCache its content counts as
        // cache and writing goes on at its end.
        memoryStream ??= new();
        if (!readCache) memoryStream.SetLength(0);
        cacheLength = memoryStream.Length;
        memoryStream.Position = cacheLength;
    }

    public override void Write(byte[] buffer, int position, int length) => memoryStream?.Write(buffer, position, length);

    public override void DownloadCompleted(bool isSuccess)
    {
        if (!isSuccess) memoryStream?.SetLength(0);
    }

    public override void Release()
    {
        // Copied before the stream goes; a second Release finds no stream and keeps the same copy.
        released = Bytes;
        memoryStream?.Dispose();
        memoryStream = null;
    }
}
