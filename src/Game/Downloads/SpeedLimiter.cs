/*
 * Grants bytes from a budget that Tick renews about once a second. Downloads register, ask
 * GetQuota before they transfer, and return with GiveBack what they did not use. A limiter can
 * itself be registered with one above it through SpeedLimit; a grant must then pass both, and
 * ticks come down from the top. The lock guards the lists and the count of used bytes, and is
 * taken from the lower limiter towards the upper one.
 */
namespace Game.Downloads;

/// <summary>
/// Shares the bytes of each second among downloads and limiters below it. Somebody must tick the uppermost one.
/// </summary>
public class SpeedLimiter : ISpeedRestricted
{
    private const int Unlimited = int.MaxValue;

    private readonly List<ISpeedRestricted> speedRestrictedList = [];
    private readonly HashSet<SpeedLimiter> children = [];
    private readonly Lock locker = new();
    /// <summary>Who has asked in this second.</summary>
    private List<ISpeedRestricted> canTrafficList = [];
    private float useTick;
    private int totalSpeed = Unlimited;
    /// <summary>
    /// True when everyone registered had asked by the last renewal; a first question is then
    /// answered at once.
    /// </summary>
    private bool isFirstUseAfterEmpty;
    private int nowUsedQuota;
    /// <summary>
    /// The cached equal share; 0 means it must be worked out again.
    /// </summary>
    private int everyDefaultQuota;
    private SpeedLimiter? speedLimit;

    /// <summary>Below 1: no limit.</summary>
    public virtual int Speed
    {
        get => totalSpeed;
        set
        {
            totalSpeed = value < 1 ? Unlimited : value;
            everyDefaultQuota = 0;
        }
    }

    /// <summary>What is left of this second.</summary>
    public virtual int BufferLength => totalSpeed - nowUsedQuota;

    /// <summary>The most that one request gets.</summary>
    public int StandardQuotaPerSecond
    {
        get
        {
            if (everyDefaultQuota > 0) return everyDefaultQuota;
            // GetQuota comes here with the lock already held, which the same thread may enter
            // again. Without members the answer is 1, which avoids dividing by zero.
            lock (locker) return everyDefaultQuota = speedRestrictedList.Count == 0 ? 1 : totalSpeed / speedRestrictedList.Count;
        }
    }

    /// <summary>The limiter above this one.</summary>
    public virtual SpeedLimiter? SpeedLimit
    {
        get => speedLimit;
        set
        {
            if (speedLimit == value) return;
            speedLimit?.RemoveChild(this);
            speedLimit = value;
            speedLimit?.AddChild(this);
        }
    }

    public void AddSpeedRestricted(ISpeedRestricted item)
    {
        if (item is null) throw new ArgumentException("不存在的下载器添加到限速器中");
        lock (locker)
        {
            if (speedRestrictedList.Contains(item)) return;
            speedRestrictedList.Add(item);
            everyDefaultQuota = 0;
        }
    }

    public void RemveSpeedRestricted(ISpeedRestricted item)
    {
        if (item is null) throw new ArgumentException("不存在的下载器从限速器中移除");
        lock (locker)
        {
            if (!speedRestrictedList.Remove(item)) return;
            // Tick compares the sizes of both lists, so somebody who has left must not be counted
            // among those who asked.
            canTrafficList.Remove(item);
            everyDefaultQuota = 0;
        }
    }

    /// <summary>
    /// How many bytes it may take now; 0: ask again later. While others have not asked yet, the first question gets nothing.
    /// </summary>
    public int GetQuota(ISpeedRestricted item, int everyMax)
    {
        if (item is null) throw new ArgumentException("不存在的下载器在获取限速");
        lock (locker)
        {
            if (!speedRestrictedList.Contains(item)) throw new InvalidOperationException("限速器未管理的对象在获取限速");
            if (!canTrafficList.Contains(item))
            {
                canTrafficList.Add(item);
                if (!isFirstUseAfterEmpty) return 0;
            }
            // Zero or less when the budget is spent, or when Speed was lowered below what has been
            // used.
            var left = totalSpeed - nowUsedQuota;
            if (left < 1) return 0;
            // With a speed of 1000 and three members the share is 333; after three full grants 1
            // byte is left, and that is the next cap. A speed of 3 among five gives a share of 0,
            // which is raised to 1 so that transfers still move.
            var cap = StandardQuotaPerSecond == 0 ? 1 : Math.Min(StandardQuotaPerSecond, left);
            // A limiter below can report a negative rest after its speed was lowered, hence the
            // floor of 0.
            var quota = Math.Min(Math.Max(0, Math.Min(item.BufferLength, everyMax)), cap);
            if (speedLimit is not null) quota = speedLimit.GetQuota(this, quota);
            // Only what the upper limiter let through is counted. Without a limit nothing is
            // counted.
            if (totalSpeed != Unlimited) nowUsedQuota += quota;
            return quota;
        }
    }

    /// <summary>What was granted and not taken.</summary>
    public void GiveBack(int quota)
    {
        // Never below 0: a return after a renewal would otherwise enlarge the new budget.
        lock (locker) nowUsedQuota = Math.Max(0, nowUsedQuota - quota);
        speedLimit?.GiveBack(quota);
    }

    public void Tick(float delay)
    {
        foreach (var child in children) child.Tick(delay);
        useTick += delay;
        if (useTick < 1) return;
        lock (locker)
        {
            isFirstUseAfterEmpty = canTrafficList.Count == speedRestrictedList.Count;
            // Otherwise those who have asked keep their place, and only the others have their
            // first question turned away.
            if (isFirstUseAfterEmpty) canTrafficList.Clear();
            else canTrafficList = speedRestrictedList.FindAll(canTrafficList.Contains);
            nowUsedQuota = 0;
        }
        // Time beyond the second is dropped: after 1.3 seconds there is one renewal and counting
        // starts at 0.
        useTick = 0;
    }

    private void AddChild(SpeedLimiter child)
    {
        // The set is for ticking, the registration for quotas; a child needs both.
        if (children.Add(child)) AddSpeedRestricted(child);
    }

    private void RemoveChild(SpeedLimiter child)
    {
        RemveSpeedRestricted(child);
        children.Remove(child);
    }
}
