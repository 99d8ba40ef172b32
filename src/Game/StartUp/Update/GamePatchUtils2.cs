using System.Collections;

namespace VantaSpace;

/// <summary>The folder of the hot update, its addresses and its lists of files, and what of a new list is still to be fetched.</summary>
public static class GamePatchUtils2
{
    public const string CACHE_DIR = "VantaGamePatch";
    public const string LIST_SETTING = "listsetting";
    public const string LIST_SETTING_BACKUP = "list-setting-backup";
    public const string LOCAL_HOT_VERSION = "vanta-local-hot-version";

    internal const string ListSignature = "listsetting.sig";
    internal const string ListArchive = "listsetting.zip";

    /// <summary>No file of an update may have such a name, nor lie below one.</summary>
    private static readonly string[] OwnNames = [LIST_SETTING, ListSignature, ListArchive, LIST_SETTING_BACKUP, LIST_SETTING_BACKUP + New];

    private const string New = ".new";

    /// <summary>No file is larger; a list that says so doesn't know the size.</summary>
    private const long MostBytes = 1L << 40;

    public delegate void PatchCallBack(List<DownloadBean> needbeans);

    internal static string KeptListPath => GetCacheDir() + LIST_SETTING_BACKUP;

    /// <summary>Ends in a separator; made when missing.</summary>
    public static string GetCacheDir()
    {
        var folder = VantaUtils.ToLocalPath(VantaUtils.Join(Application.PersistentFolder, CACHE_DIR)) + "/";
        Directory.CreateDirectory(folder);
        return folder;
    }

    public static void ClearCache()
    {
        foreach (var bean in ParseListSetting(GetCacheDir() + LIST_SETTING, false, false).Concat(ParseListSetting(KeptListPath, false, false)))
            DBUtl.Instance().delete(bean.name);
        Preferences.Remove(GamePatchSDK2.LIST_FILE_MD5_TAG);
        Preferences.Remove(LOCAL_HOT_VERSION);
        Directory.Delete(GetCacheDir(), recursive: true);
    }

    public static string GetSettingUrl() =>
        VantaUtils.ToUrl(VantaUtils.Join(GamePatchCache2.GetBaseCdn(), LIST_SETTING, GamePatchCache2.GetHotVer(), ListArchive));

    public static string GetPatchUrl(string name) => VantaUtils.ToUrl(VantaUtils.Join(GamePatchCache2.GetBaseCdn(), name));

    /// <summary>The files that the installed game already holds.</summary>
    public static string GetPackageListPath() => VantaUtils.ToLocalPath(VantaUtils.Join(Application.PackagedFolder, LIST_SETTING));

    /// <summary>Null for what is no entry, or names a file that no update may write.</summary>
    public static DownloadBean? Line2Bean(string? line, bool iscdn, bool ispath) => Read(line, iscdn, ispath, GetCacheDir());

    public static List<DownloadBean> ParseListSetting(string path, bool iscdn, bool ispath)
    {
        var beans = new List<DownloadBean>();
        if (!File.Exists(path))
        {
            Log.i(path + " is not exist,so do not need download patch");
            return beans;
        }
        try
        {
            var folder = GetCacheDir();
            foreach (var line in File.ReadLines(path))
            {
                if (Read(line, iscdn, ispath, folder) is { } bean) beans.Add(bean);
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.e("parseListSetting:" + e);
        }
        return beans;
    }

    public static Dictionary<string, DownloadBean> ParseListSettingToDic(string path, bool iscdn, bool ispath) => ByName(ParseListSetting(path, iscdn, ispath));

    public static Dictionary<string, DownloadBean> ParseText(string text, bool iscdn, bool ispath)
    {
        var folder = GetCacheDir();
        return ByName(text.Split('\n').Select(line => Read(line, iscdn, ispath, folder)).OfType<DownloadBean>());
    }

    /// <summary>Compares a new list with what is here, and removes the files that it has dropped.</summary>
    public static void GetNeedDownloadPatch(string newList, Action<Comparison> getFinish, VantaNetwork.OnError? onError = null)
    {
        var localPath = GetPackageListPath();
        Log.i("localPath:" + localPath);
        VantaNetwork.Instance.DoGet(localPath, Compare, error =>
        {
            Log.i("downloadBeans err");
            Compare("");
            Log.e(error);
        });

        void Compare(string packagedList) => VantaNetwork.Instance.StartRoutine(CompareBeside(newList, packagedList, getFinish, onError));
    }

    /// <summary>
    /// A file is here when it has the sum of the new list, or still that under which it once came: the new list's entry gives way to the kept
    /// one then. Whatever else stands in its place is fetched, or goes where the installed game has the file.
    /// </summary>
    public static void GetDownloadBeans(
        Dictionary<string, DownloadBean> webAllBeans, Dictionary<string, DownloadBean> backupAllBeans,
        Dictionary<string, DownloadBean> localAllBeans, PatchCallBack getFinish)
    {
        RemoveDropped(webAllBeans, backupAllBeans);
        DownloadBean[] listed = [.. webAllBeans.Values];
        var here = new DownloadBean?[listed.Length];
        Parallel.For(0, listed.Length, new() { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) },
            i => here[i] = FindHere(listed[i], backupAllBeans.GetValueOrDefault(listed[i].name)));

        var needed = new List<DownloadBean>();
        for (var i = 0; i < listed.Length; i++)
        {
            var bean = listed[i];
            if (here[i] is { } present) webAllBeans[bean.name] = present;
            else if (!localAllBeans.ContainsKey(bean.name)) needed.Add(bean);
            else if (File.Exists(bean.localPath)) File.Delete(bean.localPath);
        }
        Log.i("downloadBeans:" + needed.Count);
        getFinish(needed);
    }

    /// <summary>Whether a file is, byte for byte, the one that the list of what is here names.</summary>
    internal static bool IsKept(string path)
    {
        var wanted = Path.GetFullPath(path);
        return ParseListSetting(KeptListPath, false, true).Find(b => Path.GetFullPath(b.localPath) == wanted) is { } bean
            && bean.md5.Equals(SumOf(bean), StringComparison.OrdinalIgnoreCase);
    }

    /// <summary>Becomes the list of what is here, whole or not at all.</summary>
    internal static void KeepList(string list)
    {
        File.WriteAllText(KeptListPath + New, list);
        File.Move(KeptListPath + New, KeptListPath, overwrite: true);
    }

    /// <summary>Once a version is complete, nobody needs what updates that were broken off have left.</summary>
    internal static void RemoveLeftovers(IEnumerable<DownloadBean> listed)
    {
        var folder = GetCacheDir();
        var needed = listed.Select(bean => Path.GetFullPath(bean.localPath)).ToHashSet(StringComparer.OrdinalIgnoreCase);
        foreach (var file in Directory.GetFiles(folder, "*", SearchOption.AllDirectories))
        {
            var name = VantaUtils.ToLocalPath(Path.GetRelativePath(folder, file));
            if (needed.Contains(Path.GetFullPath(file)) || !IsAllowed(name, folder)) continue;
            DBUtl.Instance().delete(name);
            try
            {
                File.Delete(file);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                Log.w($"{file} stays: {e.Message}");
            }
        }
    }

    private static DownloadBean? FindHere(DownloadBean bean, DownloadBean? kept)
    {
        var sum = SumOf(bean);
        if (HasSum(bean)) return bean;
        return kept is not null && HasSum(kept) && !Main.IsStartFile(bean.name) ? kept : null;

        bool HasSum(DownloadBean wanted) => wanted.md5.Equals(sum, StringComparison.OrdinalIgnoreCase);
    }

    /// <summary>Null when there is no file, or none that can be read.</summary>
    private static string? SumOf(DownloadBean bean)
    {
        if (!File.Exists(bean.localPath)) return null;
        try
        {
            return VantaUtils.GetMD5HashFromFile(bean.localPath);
        }
        catch (IOException e)
        {
            Log.w(e.Message);
            return null;
        }
    }

    /// <summary>Thousands of files take longer than a frame.</summary>
    private static IEnumerator CompareBeside(string newList, string packagedList, Action<Comparison> getFinish, VantaNetwork.OnError? onError)
    {
        var result = new Comparison([], newList);
        var work = Task.Run(() =>
        {
            var webAllBeans = ParseText(newList, true, true);
            var backupAllBeans = ParseListSettingToDic(KeptListPath, false, true);
            var localAllBeans = ParseText(packagedList, false, false);
            Log.i($"webAllBeans:{webAllBeans.Count} backupAllBeans:{backupAllBeans.Count} localAllBeans:{localAllBeans.Count}");
            DownloadBean[] listed = [.. webAllBeans.Values];
            GetDownloadBeans(webAllBeans, backupAllBeans, localAllBeans, needed =>
                result = new(needed, listed.SequenceEqual(webAllBeans.Values) ? newList : Write(webAllBeans.Values)));
        });
        while (!work.IsCompleted) yield return null;
        if (work.Exception?.InnerException is not { } problem)
        {
            getFinish(result);
            yield break;
        }
        GameConsole.Error($"The update's files cannot be compared: {problem}");
        onError?.Invoke(problem.Message);
    }

    private static void RemoveDropped(Dictionary<string, DownloadBean> webAllBeans, Dictionary<string, DownloadBean> backupAllBeans)
    {
        var dropped = backupAllBeans.Values.Where(b => !webAllBeans.ContainsKey(b.name)).ToList();
        if (dropped.Count == 0) return;
        foreach (var bean in dropped)
        {
            if (File.Exists(bean.localPath)) File.Delete(bean.localPath);
            backupAllBeans.Remove(bean.name);
        }
        KeepList(Write(backupAllBeans.Values));
    }

    private static string Write(IEnumerable<DownloadBean> beans)
    {
        var list = new ListSettings(LIST_SETTING_BACKUP);
        foreach (var bean in beans) list.Add(bean.md5, bean.name, bean.size);
        return list.ToString();
    }

    private static DownloadBean? Read(string? line, bool iscdn, bool ispath, string folder)
    {
        if (string.IsNullOrWhiteSpace(line) || line.Split(ListSettings.Entry.SEPARATOR) is not [var md5, var name, var length, ..]) return null;
        if (!long.TryParse(length, out var size))
        {
            Log.e($"'{length}' is no size of {name}");
            return null;
        }
        if (!IsAllowed(name, folder))
        {
            if (iscdn) GameConsole.Warning($"The list of files names '{name}', which no update may write: left out");
            return null;
        }
        return new(iscdn ? GetPatchUrl(name) : "", ispath ? VantaUtils.ToLocalPath(folder + name) : "", md5, name, size is >= 0 and <= MostBytes ? size : 0);
    }

    private static bool IsAllowed(string name, string folder) =>
        SafePath.TryCombine(folder, name, out var path)
        && !OwnNames.Contains(Path.GetRelativePath(folder, path).Split(Path.DirectorySeparatorChar)[0], StringComparer.OrdinalIgnoreCase);

    private static Dictionary<string, DownloadBean> ByName(IEnumerable<DownloadBean> beans)
    {
        var byName = new Dictionary<string, DownloadBean>();
        foreach (var bean in beans) byName[bean.name] = bean;
        return byName;
    }

    /// <param name="Needed">What is still to be fetched.</param>
    /// <param name="List">What to keep as the list once that is here: each file with the sum that it has.</param>
    public sealed record Comparison(List<DownloadBean> Needed, string List);
}
