/*
 * Keeps path-to-MD5 tables for files and for bundles, each as a dictionary for lookup and as two
 * parallel arrays for storage. The save methods copy dictionaries into arrays, and LoadData builds
 * the dictionaries again by pairing equal indexes.
 */
namespace Game.App;

/// <summary>The MD5 of every file and bundle by path.</summary>
public sealed class AllFileMD5 : DataAsset
{
    public string[] Paths = [];
    public string[] Md5s = [];
    public string[] ABPaths = [];
    public string[] ABMd5s = [];

    [NotStored] public Dictionary<string, string> MD5Dic = [];
    [NotStored] public Dictionary<string, string> ABMD5Dic = [];

    public void SaveData() => Save(MD5Dic, ref Paths, ref Md5s);

    public void SaveABData() => Save(ABMD5Dic, ref ABPaths, ref ABMd5s);

    public void LoadData()
    {
        if (Paths.Length == 0) return;
        MD5Dic = Pair(Paths, Md5s);
        if (ABPaths.Length > 0) ABMD5Dic = Pair(ABPaths, ABMd5s);
    }

    private static void Save(Dictionary<string, string> from, ref string[] paths, ref string[] md5s)
    {
        // An empty dictionary leaves the arrays as they are.
        if (from.Count == 0) return;
        // Keys and Values run in the same order, which keeps path and MD5 at one index.
        paths = [.. from.Keys];
        md5s = [.. from.Values];
    }

    private static Dictionary<string, string> Pair(string[] paths, string[] md5s)
    {
        var pairs = new Dictionary<string, string>();
        // Zip stops at the shorter array, and a repeated path keeps its last MD5.
        foreach (var (path, md5) in paths.Zip(md5s)) pairs[path] = md5;
        return pairs;
    }
}
