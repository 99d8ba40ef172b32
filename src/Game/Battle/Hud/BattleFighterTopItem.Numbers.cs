// Blows that fall together show their numbers one after another.
public sealed partial class BattleFighterTopItem
{
    private const int frameOff = 3, abandonFrame = 6, maxDamgeCount = 10;

    private readonly List<DamageItem> DamageList = new(maxDamgeCount);

    /// <summary>How long the next number of this picture waits.</summary>
    private int addFrame;

    /// <summary>The battle frame in which the bar went away.</summary>
    private int? awaySince;

    /// <summary>A number is still to be shown.</summary>
    public bool IsTelling => DamageList.Exists(static item => !item.GetDt());

    public enum DamageType { Normal = 1, Block = 2 }

    /// <summary>All at once: the bar goes for good.</summary>
    public void TellTheRest()
    {
        foreach (var item in DamageList)
        {
            if (!item.GetDt()) Tell(item);
        }
    }

    public void ShowDamageTips(long value, bool isCrit)
    {
        if (Tips is { } tips) tips.ShowTips(View, value, isCrit);
    }

    private void Queue(long value, bool isCrit, DamageType type)
    {
        if (Manager.Scene is not { } scene) return;
        var now = (int)scene.Frame;
        if (DamageList.Count < maxDamgeCount) DamageList.Add(new(now, now + addFrame, value, isCrit, type));
        else Recycle(now).Parse(now, now + addFrame, value, isCrit, type);
        addFrame += frameOff;
    }

    /// <summary>One that has been shown; else the oldest is lost, and those that came with it move up.</summary>
    private DamageItem Recycle(int now)
    {
        var oldest = DamageList[0];
        foreach (var item in DamageList)
        {
            if (item.GetDt()) return item;
            if ((item.startFrame, item.frame).CompareTo((oldest.startFrame, oldest.frame)) < 0) oldest = item;
        }
        if (oldest.startFrame == now) addFrame -= frameOff;
        foreach (var item in DamageList)
        {
            if (item.startFrame == oldest.startFrame) item.frame -= frameOff;
        }
        return oldest;
    }

    /// <summary>While the screen is cleared nobody could read them, so no number grows late.</summary>
    private void TakeUpNumbers()
    {
        if (awaySince is not { } since || !BattleManager.IsBattleRun || Manager.Scene is not { } scene) return;
        awaySince = null;
        foreach (var item in DamageList) item.frame += Math.Max((int)scene.Frame - Math.Max(since, item.startFrame), 0);
    }

    private void ShowDueNumbers()
    {
        addFrame = 0;
        if (!BattleManager.IsBattleRun || Manager.Scene is not { } scene) return;
        var isWaiting = false;
        for (var i = DamageList.Count - 1; i >= 0; i--)
        {
            var item = DamageList[i];
            var late = (int)scene.Frame - item.frame;
            isWaiting |= !item.GetDt() && late < 0;
            if (item.GetDt() || late < 0) continue;
            if (late > abandonFrame) item.SetDt(true);
            else Tell(item);
        }
        if (isReadyDead && !isWaiting) Node.Active = false;
    }

    private void Tell(DamageItem item)
    {
        item.SetDt(true);
        if (item.dType == DamageType.Normal) ShowDamageTips(item.value, item.isCrit);
        else Tips?.ShowBlockTips(View, item.value.ToString(), item.isCrit);
    }

    /// <summary>A number on its way to the player.</summary>
    public sealed class DamageItem
    {
        private bool dirty;

        public DamageItem(int start, int frame, long value, bool crit, DamageType type) => Parse(start, frame, value, crit, type);

        public int startFrame { get; private set; }

        /// <summary>The battle frame at which it is due.</summary>
        public int frame { get; set; }

        public long value { get; private set; }
        public bool isCrit { get; private set; }
        public DamageType dType { get; private set; }

        public void Parse(int start, int frame, long value, bool crit, DamageType type) =>
            (startFrame, this.frame, this.value, isCrit, dType, dirty) = (start, frame, value, crit, type, false);

        /// <summary>It has been shown or dropped.</summary>
        public bool GetDt() => dirty;

        public void SetDt(bool isDone) => dirty = isDone;
    }
}
