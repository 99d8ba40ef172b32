/*
 * Joins a list of files into one read-only stream. The constructor notes where each file starts in
 * the whole, and Read turns the position into a file and an offset in it, with a single FileStream
 * open at a time. Seek throws, so callers move by setting Position. After Close the list is empty,
 * Length is 0 and Read returns 0.
 */
namespace Game.Downloads.Packages;

/// <summary>Several files that read like one.</summary>
public sealed class MultiFileReadStream : Stream
{
    private const string NoWriting = "当前多文件流禁止写入";

    private readonly List<(string Path, long Start)> filePosList = [];
    private readonly bool autoReadNextFile;
    private FileStream? nowFileStream;
    private string streamFileName = "";
    private long totalLength;
    private long position;

    /// <param name="files">Names, which do not matter here, and paths.</param>
    public MultiFileReadStream(List<KeyValuePair<string, string>> files) : this([.. files.Select(static file => file.Value)]) { }

    public MultiFileReadStream(List<string> files, bool autoReadNextFile = true)
    {
        this.autoReadNextFile = autoReadNextFile;
        var known = new HashSet<string>();
        foreach (var path in files)
        {
            if (!known.Add(path)) throw new ArgumentException("文件列表中有重复文件");
            if (!File.Exists(path)) throw new FileNotFoundException("文件不存在 " + path);
            // Files of 100, 50 and 30 bytes start at 0, 100 and 150, and Length becomes 180. The
            // lengths are taken once, here.
            filePosList.Add((path, totalLength));
            totalLength += new FileInfo(path).Length;
        }
    }

    /// <summary>A read may go on in the next file.</summary>
    public bool AutoReadNextFile => autoReadNextFile;

    public override bool CanRead => true;
    public override bool CanSeek => false;
    public override bool CanWrite => false;
    public override long Length => totalLength;

    public override long Position
    {
        get => position;
        set
        {
            // A position equal to Length is allowed and means the end.
            CheckPosition(value);
            position = value;
        }
    }

    public override int Read(byte[] buffer, int offset, int count)
    {
        if (count < 0) throw new ArgumentException("读取数量不应小于0");
        var done = 0;
        // With files of 100 and 50 bytes, a read of 30 at position 90 takes 10 bytes, then 20 from
        // the next file. Without autoReadNextFile it returns after the first 10. The index is kept
        // so that the search goes on from the current file.
        for (var index = 0; done < count && position < totalLength;)
        {
            (index, var path, var start) = GetRealPostion(index, position);
            var read = GetFileStream(path, start).Read(buffer, offset + done, count - done);
            // Happens when a file has become shorter than its noted length. Without the break the
            // loop would never end.
            if (read == 0) break;
            done += read;
            position += read;
            if (!autoReadNextFile) break;
        }
        return done;
    }

    public override long Seek(long offset, SeekOrigin origin) => throw new NotSupportedException("该流禁止定位,需指定位置请直接设置Position");

    public override void SetLength(long value) => throw new NotSupportedException(NoWriting);

    public override void Write(byte[] buffer, int offset, int count) => throw new NotSupportedException(NoWriting);

    public override void Flush() => throw new NotSupportedException(NoWriting);

    public override void Close()
    {
        nowFileStream?.Dispose();
        nowFileStream = null;
        filePosList.Clear();
        totalLength = position = 0;
        base.Close();
    }

    private void CheckPosition(long value)
    {
        if (value < 0) throw new ArgumentException("读取位置不应小于0");
        if (value > totalLength) throw new ArgumentException("读取位置超过所有文件的大小");
    }

    /// <summary>Which file holds the position, and where in it.</summary>
    private (int Index, string Path, long Offset) GetRealPostion(int startIdx, long pos)
    {
        CheckPosition(pos);
        // The next start must be greater than the position: with a first file of 100 bytes,
        // position 100 belongs to the second. An empty file shares its start with its successor
        // and is passed over.
        for (var i = startIdx; i < filePosList.Count; i++)
            if (i == filePosList.Count - 1 || filePosList[i + 1].Start > pos) return (i, filePosList[i].Path, pos - filePosList[i].Start);
        throw new InvalidOperationException("因未知原因无法正常获取position在文件中的具体位置");
    }

    private FileStream GetFileStream(string path, long offset)
    {
        if (nowFileStream is null || streamFileName != path)
        {
            nowFileStream?.Dispose();
            nowFileStream = null;
            if (!File.Exists(path)) throw new FileNotFoundException("文件不存在" + path);
            nowFileStream = File.OpenRead(path);
            streamFileName = path;
        }
        // Set for an open file too, because the caller may have moved Position since the last
        // read.
        nowFileStream.Position = offset;
        return nowFileStream;
    }
}
