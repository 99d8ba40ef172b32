/*
 * Keeps the bytes of one download in a .cache file until they are whole. Initialize opens it with
 * the position at its end, Write appends there, and DownloadCompleted moves the file to its final
 * path or deletes it, while Release alone leaves it for a later Initialize. Until Initialize has
 * opened the stream, Write does nothing.
 */
namespace Game.Downloads;

/// <summary>
/// Writes beside the final file and moves over when all has come. What a broken download leaves behind is where the next one goes on.
/// </summary>
public sealed class DiskFileSaver : DownloadFileSaver
{
    private FileStream? fileStream;

    public DiskFileSaver(string finalFilePath)
    {
        if (string.IsNullOrEmpty(finalFilePath)) throw new ArgumentException("finalFilePath");
        FinalFilePath = finalFilePath;
        TempFilePath = finalFilePath + ".cache";
    }

    public string FinalFilePath { get; }
    public string TempFilePath { get; }

    public override void Initialize(bool readCache, out long cacheLength)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(TempFilePath))!);
        if (!readCache)
        {
            CloseFileStream();
            File.Delete(TempFilePath);
        }
        fileStream ??= new(TempFilePath, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.Read, bufferSize: 0);
        cacheLength = fileStream.Length;
        fileStream.Position = cacheLength;
    }

    public override void Write(byte[] buffer, int position, int length) => fileStream?.Write(buffer, position, length);

    public override void DownloadCompleted(bool isSuccess)
    {
        // The stream was opened with FileShare.Read, which on Windows bars others from moving or
        // deleting the file, so it has to be closed first.
        CloseFileStream();
        if (isSuccess) File.Move(TempFilePath, FinalFilePath, overwrite: true);
        else File.Delete(TempFilePath);
    }

    public override void Release() => CloseFileStream();

    public void CloseFileStream()
    {
        fileStream?.Dispose();
        fileStream = null;
    }
}
