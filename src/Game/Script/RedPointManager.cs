/*
 * Keeps two nested maps, each by id and then by parameter: one of counts, one of the views that
 * show them. SetRedpointState and RemoveRedPointState change the counts and push the new number
 * out through Refresh, while RegistView gives a view the stored number, so a count may be set
 * before or after its view appears. A count that is not known is shown as 0. Forgetting a count
 * leaves its views registered, ready for the next one.
 */
namespace Game.Script;

/// <summary>The counts behind the red points. Each belongs to an id and a parameter; scripts do all summing.</summary>
public sealed class RedPointManager
{
    private const long EveryParam = -1;

    private static readonly PerWorld<RedPointManager> instance = new(static () => new());

    private readonly Dictionary<ulong, Dictionary<long, int>> redPointDataDic = [];
    private readonly Dictionary<ulong, Dictionary<long, List<RedPointItem>>> redPointItemDic = [];

    public static RedPointManager Instance => instance.Value;

    /// <summary>The view shows the count at once.</summary>
    public void RegistView(ulong id, RedPointItem view, long param)
    {
        if (!redPointItemDic.TryGetValue(id, out var byParam)) redPointItemDic[id] = byParam = [];
        if (!byParam.TryGetValue(param, out var views)) byParam[param] = views = [];
        if (!views.Contains(view)) views.Add(view);
        view.RefreshNum(redPointDataDic.TryGetValue(id, out var counts) ? counts.GetValueOrDefault(param) : 0);
    }

    public void UnRegistView(ulong id, RedPointItem view, long param) => ViewsOf(id, param)?.Remove(view);

    public void SetRedpointState(ulong id, int count, long param)
    {
        if (!redPointDataDic.TryGetValue(id, out var counts)) redPointDataDic[id] = counts = [];
        counts[param] = count;
        Refresh(id, param, count);
    }

    /// <param name="param">-1 forgets all counts of the id.</param>
    public void RemoveRedPointState(ulong id, long param)
    {
        if (!redPointDataDic.TryGetValue(id, out var counts)) return;
        if (param == EveryParam)
        {
            // Taken out before the views are told: a SetRedpointState called from RefreshNum then
            // fills a fresh map and does not disturb the keys being walked here.
            redPointDataDic.Remove(id);
            foreach (var known in counts.Keys) Refresh(id, known, 0);
        }
        else if (counts.Remove(param)) Refresh(id, param, 0);
    }

    private void Refresh(ulong id, long param, int count)
    {
        if (ViewsOf(id, param) is not { } views) return;
        // Runs backwards and checks the length again, since RefreshNum may take views out of this
        // same list. With 3 views, if the call at 2 removes two of them, 1 is skipped and 0 is
        // still reached.
        for (var i = views.Count - 1; i >= 0; i--)
        {
            if (i < views.Count) views[i].RefreshNum(count);
        }
    }

    private List<RedPointItem>? ViewsOf(ulong id, long param) => redPointItemDic.GetValueOrDefault(id)?.GetValueOrDefault(param);
}
