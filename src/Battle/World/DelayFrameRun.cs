/// <summary>Runs callbacks after a number of battle frames, once or several times. Its owner updates it once a frame.</summary>
public sealed class DelayFrameRun(BattleScene scene)
{
    private readonly List<ItemData> mItemList = [];

    /// <summary>
    /// The cast cuts off fractions: 2.9 frames become 2, and less than one frame becomes 0, which
    /// runs the callback at once.
    /// </summary>
    public void AddSeconds(double seconds, CallBack call, int count) => AddFrame((uint)(BattleDef.FrameRate * seconds), call, count);

    public void AddFrame(uint totalFrame, CallBack call, int count)
    {
        // A delay of 0 runs the callback here, once, whatever the count, and stores nothing for
        // Remove or Contains to find.
        if (totalFrame == 0) call();
        else mItemList.Add(new ItemData { Call = call, Count = count, DelayFrame = totalFrame, ExecuteFrame = totalFrame + scene.Frame });
    }

    public void AddFrame(uint totalFrame, CallBack<object?> call, object? args, int count)
    {
        if (totalFrame == 0) call(args);
        else
            mItemList.Add(new ItemData { CallArgs = call, Args = args, Count = count, DelayFrame = totalFrame, ExecuteFrame = totalFrame + scene.Frame });
    }

    /// <summary>
    /// Delegates are equal when target and method are, so a freshly made delegate for the same
    /// method removes the stored items too.
    /// </summary>
    public void Remove(CallBack call) => mItemList.RemoveAll(item => item.Call == call);

    public void Remove(CallBack<object?> call) => mItemList.RemoveAll(item => item.CallArgs == call);

    public bool Contains(CallBack? call) => call != null && Get(call) != null;

    /// <summary>
    /// Gives the earliest added match as the live item, so changing its fields changes the
    /// schedule.
    /// </summary>
    public ItemData? Get(CallBack call) => mItemList.Find(item => item.Call == call);

    public ItemData? Get(CallBack<object?> call) => mItemList.Find(item => item.CallArgs == call);

    public void Clear() => mItemList.Clear();

    /// <summary>Runs what is due, the newest first. An item is rescheduled or dropped before its callback runs.</summary>
    public void OnUpdate()
    {
        for (var i = mItemList.Count - 1; i >= 0; i--)
        {
            // A callback may shorten the list through Remove or Clear during this pass, so the
            // index is checked again before it is used.
            if (i >= mItemList.Count || scene.Frame < mItemList[i].ExecuteFrame) continue;

            var item = mItemList[i];
            item.Count--;
            // Added at frame 100 with a delay of 10 and a count of 3, an item falls due at 110,
            // 120 and 130; a count of 0 or 1 runs once.
            if (item.Count <= 0) mItemList.RemoveAt(i);
            else item.ExecuteFrame += item.DelayFrame;

            item.Call?.Invoke();
            item.CallArgs?.Invoke(item.Args);
        }
    }

    public sealed class ItemData
    {
        public uint DelayFrame;
        public uint ExecuteFrame;
        public CallBack? Call;
        public CallBack<object?>? CallArgs;
        public int Count;
        public object? Args;
    }
}
