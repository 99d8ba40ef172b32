/*
 * Reports a cache of length 0 and discards whatever is written, so a handler can use it like a
 * saver that keeps data.
 */
namespace Game.Downloads;

/// <summary>For downloads whose data is kept elsewhere.</summary>
public sealed class EmptySaver : DownloadFileSaver
{
    public override void Initialize(bool readCache, out long cacheLength) => cacheLength = 0;

    public override void Release() { }

    public override void DownloadCompleted(bool isSuccess) { }

    public override void Write(byte[] buffer, int position, int length) { }
}
