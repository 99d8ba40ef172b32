namespace VantaSpace;

/// <summary>Where the files of the last answer lie, and its version. Each answer moves on to the next address.</summary>
public static class GamePatchCache2
{
    private static readonly List<string> baseCdns = [];
    private static string hotVer = "";
    private static int requestCount = -1;

    /// <param name="cdnstring">Addresses with "|" between them.</param>
    public static void Init(string? cdnstring, string hotVersion)
    {
        if (string.IsNullOrEmpty(cdnstring))
        {
            Log.e("cdn地址无效！");
            return;
        }
        requestCount++;
        baseCdns.AddRange(cdnstring.Split('|', StringSplitOptions.RemoveEmptyEntries).Select(cdn => cdn.EndsWith('/') ? cdn[..^1] : cdn));
        hotVer = hotVersion;
    }

    public static bool IsInit() => baseCdns.Count > 0 && hotVer != "";

    public static string GetHotVer() => hotVer;

    public static string GetBaseCdn() => baseCdns.Count == 0 ? "" : baseCdns[requestCount % baseCdns.Count];

    internal static void Reset()
    {
        baseCdns.Clear();
        hotVer = "";
        requestCount = -1;
    }
}
