/*
 * Keeps, for each fight state and each trigger modifier, a count of what currently holds it, so
 * that overlapping holders can end in any order. InitState makes the arrays and DropStates takes
 * the counters away; outside that span adds and removals do nothing and queries report absence.
 * HasState answers from a count together with its enabled flag. The sorted list of HP locks lives
 * beside the counters and does not depend on them.
 */
using System.Runtime.InteropServices;
using static BattleDef;

// Every effect that puts an object into a state counts it up and, when it ends, down again.
public abstract partial class SceneObject
{
    /// <summary>The parts of the maximum below which damage cannot take it, the highest first.</summary>
    public readonly List<double> LockHpPercent = [];

    // Present between Init and disposal.
    private byte[]? State;
    /// <summary>
    /// DropStates leaves these flags in place. HasState tests State first, so they are not read
    /// once the counters are gone.
    /// </summary>
    private bool[]? IsStateEnabled;
    private byte[]? MinusTriggerState;

    /// <summary>
    /// Replaces the arrays, so counts still held are lost and disabled states are enabled again.
    /// LockHpPercent is not touched.
    /// </summary>
    public void InitState()
    {
        State = new byte[(int)EFightState.MaxCount];
        IsStateEnabled = new bool[(int)EFightState.MaxCount];
        Array.Fill(IsStateEnabled, true);
        MinusTriggerState = new byte[(int)MinusTriggerEffectState.MaxCount];
    }

    public void ResetState() => InitState();

    public void AddState(EFightState state)
    {
        if (State != null) State[(int)state]++;
    }

    /// <summary>Also while it is disabled: whoever held it will not come back.</summary>
    public void RemoveState(EFightState state)
    {
        // A removal without a matching add is ignored, so the count stays at 0.
        if (State != null && State[(int)state] != 0) State[(int)state]--;
    }

    /// <summary>
    /// Overwrites what all holders have counted. Only the low eight bits are kept: 256 stores 0,
    /// and -1 stores 255.
    /// </summary>
    public void SetState(EFightState state, int value)
    {
        if (State != null) State[(int)state] = unchecked((byte)value);
    }

    /// <summary>
    /// Reads the bare count, so a disabled state still reports its holders here.
    /// </summary>
    public uint GetState(EFightState state) => State?[(int)state] ?? 0u;

    /// <summary>A disabled state reads as absent but keeps its count.</summary>
    public void SetStateEnable(EFightState state, bool enabled) => IsStateEnabled![(int)state] = enabled; // only for objects of a world

    public bool HasState(EFightState state) => State != null && IsStateEnabled![(int)state] && State[(int)state] != 0; // made together

    public bool HasState(EFightState a, EFightState b) => HasState(a) || HasState(b);

    public bool HasState(EFightState a, EFightState b, EFightState c) => HasState(a) || HasState(b) || HasState(c);

    public bool HasState(EFightState a, EFightState[] others)
    {
        if (HasState(a)) return true;
        foreach (var state in others)
        {
            if (HasState(state)) return true;
        }
        return false;
    }

    public void AddMinusTriggerState(MinusTriggerEffectState state)
    {
        if (MinusTriggerState != null) MinusTriggerState[(int)state]++;
    }

    public void RemoveMinusTriggerState(MinusTriggerEffectState state)
    {
        if (MinusTriggerState != null && MinusTriggerState[(int)state] != 0) MinusTriggerState[(int)state]--;
    }

    /// <summary>
    /// One held modifier is enough; an empty list gives false.
    /// </summary>
    public bool HasMinusTriggerState(params ReadOnlySpan<MinusTriggerEffectState> states)
    {
        foreach (var state in states)
        {
            if (MinusTriggerState != null && MinusTriggerState[(int)state] != 0) return true;
        }
        return false;
    }

    public void AddLockHpPercent(double hpPercent)
    {
        LockHpPercent.Add(hpPercent);
        SortLocks();
    }

    /// <summary>
    /// Takes out one entry of exactly this value, so two locks at the same percentage need two
    /// removals.
    /// </summary>
    public void RemoveLockHpPercent(double hpPercent)
    {
        LockHpPercent.Remove(hpPercent);
        SortLocks();
    }

    private void SortLocks() => QVUtils.BubbleSort(LockHpPercent, (a, b) => BattleUtils.Greater(b, a) ? 1 : -1);

    /// <summary>
    /// OnDispose clears the effects before it calls this, so their ends still find the counters.
    /// </summary>
    private void DropStates() => State = MinusTriggerState = null;

    private void WriteCounters(StateWriter writer)
    {
        WriteCounters(writer, "state", State);
        WriteCounters(writer, "modifier", MinusTriggerState);
        writer.Write("locks", CollectionsMarshal.AsSpan(LockHpPercent));
    }

    /// <summary>
    /// Zero counters are skipped and the index is written with each count, so entries stay
    /// distinguishable.
    /// </summary>
    private static void WriteCounters(StateWriter writer, string name, byte[]? counters)
    {
        for (var i = 0; i < counters?.Length; i++)
        {
            if (counters[i] == 0) continue;
            writer.Begin(name, i);
            writer.Write("count", counters[i]);
            writer.End();
        }
    }
}
