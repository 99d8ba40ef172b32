namespace VantaSpace;

/// <summary>Where the files of the last answer lie, and its version. Each answer moves on to the next address.</summary>
public static class GamePatchCache2
{
    private static readonly PerWorld<State> state = new(() => new());

    /// <param name="cdnstring">Addresses with "|" between them.</param>
    public static void Init(string? cdnstring, string hotVersion)
    {
        if (string.IsNullOrEmpty(cdnstring))
        {
            Log.e("cdn地址无效！");
            return;
        }
        var present = state.Value;
        present.requestCount++;
        present.baseCdns.AddRange(cdnstring.Split('|', StringSplitOptions.RemoveEmptyEntries).Select(cdn => cdn.EndsWith('/') ? cdn[..^1] : cdn));
        present.hotVer = hotVersion;
    }

    public static bool IsInit() => state.Value is { baseCdns.Count: > 0, hotVer: not "" };

    public static string GetHotVer() => state.Value.hotVer;

    public static string GetBaseCdn() => state.Value is { baseCdns.Count: > 0 } present ? present.baseCdns[present.requestCount % present.baseCdns.Count] : "";

    private sealed class State
    {
        public readonly List<string> baseCdns = [];
        public string hotVer = "";
        public int requestCount = -1;
    }
}
