/*
 * Turns tab-separated text into lists in which the same index means the same row. Each Init method
 * replaces the lists of its own group, so the three groups can be filled in any order, and a
 * repeated call starts afresh. Both text tables are split up by Rows.
 */
namespace Game.Assets.Facades;

/// <summary>The tables of a build of bundles, column by column.</summary>
public sealed class ABData : DataAsset
{
    public List<string> Path = [];
    public List<bool> Common = [];
    public List<ListData> AssetBundlePathList = [];

    public List<string> AssetPath = [];
    public List<string> FullName = [];
    public List<bool> IsCommonRes = [];
    public List<bool> IsSolid = [];
    public List<string> AssetBundlePath = [];

    public List<string> ShaderName = [];
    public List<string> ShaderAsset = [];

    public void InitAssetBundleData(string txt)
    {
        (Path, Common, AssetBundlePathList) = ([], [], []);
        foreach (var fields in Rows(txt))
        {
            Path.Add(fields[0]);
            Common.Add(fields[1] == "1");
            // "a+b" gives two entries, and an empty field gives an empty list.
            AssetBundlePathList.Add(new() { Data = [.. fields[2].Split('+', StringSplitOptions.RemoveEmptyEntries)] });
        }
    }

    /// <summary>
    /// Each row needs at least five fields; a shorter one throws, with the earlier rows already
    /// added.
    /// </summary>
    public void InitMainFestData(string txt)
    {
        (AssetPath, FullName, IsCommonRes, IsSolid, AssetBundlePath) = ([], [], [], [], []);
        foreach (var fields in Rows(txt))
        {
            AssetPath.Add(fields[0]);
            FullName.Add(fields[1]);
            IsCommonRes.Add(fields[2] == "1");
            IsSolid.Add(fields[3] == "1");
            AssetBundlePath.Add(fields[4]);
        }
    }

    /// <summary>
    /// Keys and values of an unchanged dictionary come in the same order, which keeps the two lists
    /// matched.
    /// </summary>
    public void InitShader(Dictionary<string, string> map) => (ShaderName, ShaderAsset) = ([.. map.Keys], [.. map.Values]);

    /// <summary>The first line holds the headings.</summary>
    private static IEnumerable<string[]> Rows(string txt) =>
        txt.Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries).Skip(1).Select(static line => line.Split('\t'));
}
