/*
 * Streams an answer's body into a ".part" file and moves it to the target path only when End
 * reports it whole. Begin must come before Write, since it opens the stream.
 */
namespace Engine.Web;

/// <summary>Writes beside the file and takes its place at the end.</summary>
internal sealed class FileSink(string path, bool isBundle = false) : IBodySink
{
    private readonly string unfinished = path + ".part";
    private FileStream? stream;

    public string Path { get; } = path;
    public bool IsBundle { get; } = isBundle;

    public void Begin(long length)
    {
        var folder = System.IO.Path.GetDirectoryName(System.IO.Path.GetFullPath(Path));
        if (folder is not null) Directory.CreateDirectory(folder);
        stream = File.Create(unfinished);
    }

    public void Write(ReadOnlySpan<byte> piece) => stream!.Write(piece);

    public void End(bool isWhole)
    {
        // If Begin has never run, as for a missing file, nothing is deleted at the path.
        if (stream is null) return;
        stream.Dispose();
        if (isWhole)
        {
            File.Move(unfinished, Path, overwrite: true);
            return;
        }
        // A second End after a successful one also comes here, to drop a finished file: disposing
        // again does nothing, and File.Delete accepts a missing file.
        File.Delete(unfinished);
        File.Delete(Path);
    }
}
