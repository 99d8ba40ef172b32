using System.Text;

namespace VantaSpace;

/// <summary>A patch list as a document: a line for each file with its MD5, name and size.</summary>
public sealed class ListSettings(string key)
{
    private readonly List<Entry> list = [];
    private long mFileTotalSize;
    private Dictionary<string, string>? mFileMd5Dic;

    public string Key => key;
    public string FilePath { get; private set; } = "";
    public int Count => list.Count;
    public List<Entry> List => list;

    /// <summary>Of the entries at the first question; 0 asks again.</summary>
    public long FileTotalSize => mFileTotalSize == 0 ? mFileTotalSize = list.Sum(e => e.fileSize) : mFileTotalSize;

    public void ParseFile(string filePath)
    {
        FilePath = filePath;
        Parse(File.ReadAllText(filePath));
    }

    public void Parse(string content)
    {
        list.Clear();
        list.AddRange(content.Split('\n').Where(line => !string.IsNullOrWhiteSpace(line)).Select(line => new Entry(line)));
    }

    public void Add(string fileMd5, string path, long fileSize) => list.Add(new(fileMd5, path, fileSize));

    /// <summary>The last occurrence of this very entry.</summary>
    public void RemoveEntry(Entry entry)
    {
        var index = list.LastIndexOf(entry);
        if (index >= 0) list.RemoveAt(index);
    }

    public bool IsContentPath(string path) => Sums().ContainsKey(path);

    public string? GetMd5(string path) => Sums().GetValueOrDefault(path);

    public string[] ToPathArray() => [.. list.Select(e => e.path)];

    public override string ToString()
    {
        var text = new StringBuilder();
        foreach (var entry in list) entry.ToString(text).Append('\n');
        return text.ToString();
    }

    /// <summary>Knows the entries of the first question.</summary>
    private Dictionary<string, string> Sums()
    {
        if (mFileMd5Dic is not null) return mFileMd5Dic;
        mFileMd5Dic = [];
        foreach (var entry in list) mFileMd5Dic[entry.path] = entry.fileMd5;
        return mFileMd5Dic;
    }

    public sealed class Entry(string fileMd5, string path, long fileSize)
    {
        public const char SEPARATOR = '|';

        public Entry(string line) : this(line.Split(SEPARATOR)) { }

        private Entry(string[] fields) : this(fields[0], fields[1], long.Parse(fields[2])) { }

        public string fileMd5 { get; } = fileMd5;
        public string path { get; } = path;
        public long fileSize { get; } = fileSize;

        public StringBuilder ToString(StringBuilder text) => text.Append(fileMd5).Append(SEPARATOR).Append(path).Append(SEPARATOR).Append(fileSize);

        public override string ToString() => ToString(new()).ToString();
    }
}
