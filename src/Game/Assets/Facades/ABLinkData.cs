/*
 * Gathers names, paths and lengths in three lists; each Add method extends only its own, so
 * callers must keep them level.
 */
namespace Game.Assets.Facades;

public sealed class ABLinkData : DataAsset
{
    public List<string> MD5Names = [];
    public List<string> AssetPaths = [];
    public List<int> Lens = [];

    public void Init() => (MD5Names, AssetPaths, Lens) = ([], [], []);

    public void AddMD5Names(string name) => MD5Names.Add(name);

    public void AddAssetPaths(string path) => AssetPaths.Add(path);

    public void AddLens(int length) => Lens.Add(length);
}
