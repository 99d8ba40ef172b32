namespace Game.Downloads;

/// <summary>Where the bytes of one download go. It serves every attempt of it.</summary>
public abstract class DownloadFileSaver
{
    /// <summary>Before an attempt. Gives the length of what is kept of earlier ones.</summary>
    public abstract void Initialize(bool readCache, out long cacheLength);

    /// <summary>After an attempt.</summary>
    public abstract void Release();

    /// <summary>The data is whole, or is to be thrown away.</summary>
    public abstract void DownloadCompleted(bool isSuccess);

    public virtual void SetCacheLength(long length) { }

    public abstract void Write(byte[] buffer, int position, int length);
}
