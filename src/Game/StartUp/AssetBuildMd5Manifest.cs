namespace Game.StartUp;

/// <summary>Which file of the hot update holds which bundle: such files carry their content's MD5 in the name.</summary>
public sealed class AssetBuildMd5Manifest : DataAsset
{
    public const string ASSET_NAME = "ABMD5Manifest";
    public const string ASSET_PATH = "Assets/Resources/ABMD5Manifest.asset";
    public const string AB_NAME = "abmd5mainfest";

    public List<Entry> mList = [];

    private Dictionary<string, string>? dictionary;

    public List<Entry> List => mList;

    public void Add(string path, string pathWithMd5) => mList.Add(new(path, pathWithMd5));

    /// <summary>Knows what was there at the first call; of two entries for a path the later one holds.</summary>
    public bool TryGetValue(string key, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out string? value)
    {
        if (dictionary is null)
        {
            dictionary = [];
            foreach (var entry in mList) dictionary[entry.path] = entry.md5Path;
        }
        return dictionary.TryGetValue(key, out value);
    }

    [Stored]
    public sealed class Entry(string path, string md5Path)
    {
        public string path = path;
        public string md5Path = md5Path;

        private Entry() : this("", "") { }
    }
}
