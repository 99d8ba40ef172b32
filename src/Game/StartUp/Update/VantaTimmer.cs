/*
 * Keeps a list of entities and on each fixed step fires those whose time has passed. AddTimmer
 * puts an entity in directly; removed and finished ones wait in two lists that are worked off at
 * the start of the next step. One lock guards all three, and since the thread that holds it may
 * enter again, a callback can add or remove timers.
 */
namespace VantaSpace;

/// <summary>Runs entities on the fixed steps, on real or on game time.</summary>
[VantaResPathAttr("vanta_timmer")]
[VantaResTypeAttr(VantaResType.Node)]
public sealed class VantaTimmer : VantaSingleUI<VantaTimmer>
{
    private readonly Lock obj = new();
    private List<TimmerEntity> timmers = [];
    private List<TimmerEntity> deleteTimmers = [];
    private List<TimmerEntity> removedTimmers = [];

    public delegate void TimerCallback();

    /// <summary>Begins with no entities.</summary>
    public void StartTimmer()
    {
        lock (obj) (timmers, deleteTimmers, removedTimmers) = ([], [], []);
    }

    public void AddTimmer(TimmerEntity? entity)
    {
        if (entity is null) return;
        lock (obj) timmers.Add(entity);
    }

    /// <summary>From the next step on.</summary>
    public void RemoveTimmer(TimmerEntity? entity)
    {
        if (entity is null) return;
        lock (obj) removedTimmers.Add(entity);
    }

    protected override void OnFixedStep()
    {
        lock (obj)
        {
            RemoveAll(deleteTimmers);
            RemoveAll(removedTimmers);
            var count = timmers.Count;
            // Entities that a callback adds lie beyond count and wait for the next step. The
            // second condition ends the loop when a callback calls StartTimmer, which puts in an
            // empty list.
            for (var i = 0; i < count && i < timmers.Count; i++) Check(timmers[i]);
        }
    }

    private void RemoveAll(List<TimmerEntity> gone)
    {
        foreach (var entity in gone) timmers.Remove(entity);
        gone.Clear();
    }

    private void Check(TimmerEntity entity)
    {
        var now = entity.Now;
        if (now <= entity.nextTime) return;
        try
        {
            entity.callback();
        }
        catch (Exception e)
        {
            Log.e(e.ToString());
        }
        // Counts from this firing, not from the planned time, so missed intervals aren't made up.
        // A callback that threw counts as fired.
        entity.nextTime = now + entity.interval;
        ReduceTime(entity);
    }

    internal void ReduceTime(TimmerEntity entity)
    {
        if (entity.isLoop && entity.times < 0) return;
        // A repeating entity with 3 firings goes to 2, 1, 0 and is then queued; a single one is
        // queued after its first, whatever times says.
        if (!entity.isLoop || --entity.times == 0) deleteTimmers.Add(entity);
    }

    /// <summary>Fires first after the delay, a repeating one after the interval as well. All in whole seconds.</summary>
    public sealed class TimmerEntity
    {
        public TimmerEntity(TimerCallback callback, bool isLoop, int times, int delay, int interval, bool isReal)
        {
            if (callback is null) throw new ArgumentNullException(nameof(callback), "定时器回调不能为null");
            // Zero would let a repeating entity count down to -1, which means without end.
            if (times == 0) throw new ArgumentException("循环次数不合法，当前传入的循环次数为：" + times);
            (this.callback, this.isLoop, this.times, this.delay, this.interval, this.isReal) = (callback, isLoop, times, delay, interval, isReal);
            // At time 10 with delay 2 and interval 5, a repeating entity is due after 17, a single
            // one after 12.
            nextTime = Now + delay + (isLoop ? interval : 0);
        }

        public TimerCallback callback { get; }
        public bool isLoop { get; }
        /// <summary>Firings left; negative: without end.</summary>
        public int times { get; set; }
        public int delay { get; }
        public int interval { get; }
        public bool isReal { get; }
        public float nextTime { get; set; }

        internal float Now => (float)(isReal ? Clock.RealNow : Clock.Now);
    }
}
