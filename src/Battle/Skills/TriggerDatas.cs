using static BattleDef;

/// <summary>
/// The timeline of one skill; every cast plays it from the start. A frame is decided once for each pass, waits for its delay
/// and then happens; frames that are due or left out follow each other in the same battle frame.
/// </summary>
public sealed partial class TriggerDatas
{
    private const int Undecided = 0;
    private const int Happens = 1;
    private const int LeftOut = 2;

    public TriggerData[]? Datas;

    /// <summary>From this frame on, counted from 1, the cast earns its MP.</summary>
    public int AddMpTriggerIndex;

    public bool IsAddMp;

    /// <summary>For each frame: 0 undecided, 1 happens, 2 left out.</summary>
    public int[]? ConditionPassFlag;

    public List<long>? CycledIndexList;
    public int TriggerIndex = -1;
    public bool bReadingBar;
    public FighterAI? AI;
    public SkillData? Data;

    /// <summary>The frame that is waited for.</summary>
    public TriggerData? CurrentTriggerData;

    public double fCurDelay;

    /// <summary>All frames are through; the cast may still last.</summary>
    public bool IsEventFrameOver;

    public bool IsSkillLastOver;
    public double LastTime;

    /// <summary>How long the cast holds the battle still.</summary>
    public double StaticTime;

    /// <summary>Whom the frame that happens has hit.</summary>
    public List<Fighter> lstFillterFighter = [];

    private int cycleTriggerBeginIndex = -1;
    private int cycleTriggerEndIndex = -1;
    private long cycleCount;
    private int jumpIndex = -1;

    // What a frame does may start the skill anew; then the new cast has the timeline.
    private int casts;

    public bool IsSkillOver => IsEventFrameOver && IsSkillLastOver;

    public double RunningTime { get; set; }

    public void Dispose()
    {
        Datas = null;
        ConditionPassFlag = null;
        CycledIndexList = null;
        Data = null;
        CurrentTriggerData = null;
        AI = null;
        lstFillterFighter.Clear();
        EndCycle();
        cycleCount = 0;
        jumpIndex = -1;
    }

    /// <summary>Starts over for a new cast.</summary>
    public void Reset(Fighter? f, FighterAI? ai, SkillData? data)
    {
        casts++;
        IsAddMp = bReadingBar = IsEventFrameOver = IsSkillLastOver = false;
        RunningTime = LastTime = 0;
        TriggerIndex = jumpIndex = -1;
        CurrentTriggerData = null;
        lstFillterFighter.Clear();
        AI = ai;
        Data = data;
        EndCycle();
        cycleCount = 0;
        if (data != null) f?.OnTriggerBegin(data);
        Array.Clear(ConditionPassFlag ?? []);
        CycledIndexList?.Clear();
        foreach (var frame in Datas ?? []) frame.data = Data;
    }

    /// <summary>Advances by one battle frame. The distance has no effect.</summary>
    public bool OnUpdate(SceneObject self, double distance, SkillData? data)
    {
        if (data == null)
        {
            IsEventFrameOver = IsSkillLastOver = true;
            return true;
        }
        RunningTime += FrameDelta * (AI?.fEventFrameAccPercent ?? 1);
        return TriggerDataUpdate(self, distance, data);
    }

    /// <summary>Plays every frame that is due. True while one waits, and when the cast has lasted.</summary>
    public bool TriggerDataUpdate(SceneObject self, double distance, SkillData data)
    {
        while (Datas is { } frames && ConditionPassFlag is { } flags)
        {
            if (IsEventFrameOver) return Last();
            if (!TryTakeFrame(frames)) return false;

            var frame = frames[TriggerIndex];
            if (flags[TriggerIndex] == LeftOut)
            {
                CurrentTriggerData = null;
                continue;
            }
            if (flags[TriggerIndex] == Undecided && !IsHappening(frame, self, data))
            {
                if (!LeaveOut(frame, flags)) return false;
                continue;
            }
            flags[TriggerIndex] = Happens;
            if (!BattleUtils.GreaterEqual(RunningTime, fCurDelay)) return true;

            var cast = casts;
            Fire(frame, self, data);
            if (cast != casts || !FinishFrame(frame, frames)) return false;
        }

        // The skill was taken from its fighter in the middle of the cast.
        IsEventFrameOver = IsSkillLastOver = true;
        return false;
    }

    /// <summary>Makes the waiting frame due and leaves the cycle in which it stands.</summary>
    public void Next()
    {
        RunningTime = fCurDelay;
        if (cycleTriggerEndIndex >= 0)
        {
            if (cycleTriggerEndIndex + 1 >= Datas?.Length) return;
            jumpIndex = cycleTriggerEndIndex + 1;
            cycleCount = 0;
            EndCycle();
        }
        else if (CurrentTriggerData?.CycleTriggerData is { Length: > 0 } && CycledIndexList?.Contains(TriggerIndex) == false)
            CycledIndexList.Add(TriggerIndex);
    }

    public void WriteState(StateWriter writer)
    {
        writer.Write("frame", TriggerIndex);
        writer.Write("frame time", RunningTime);
        writer.Write("frames over", IsEventFrameOver);
        writer.Write("lasted", IsSkillLastOver);
        writer.Write("passes", cycleCount);
        foreach (var flag in ConditionPassFlag ?? []) writer.Write("decided", flag);
    }

    private bool Last()
    {
        if (IsSkillLastOver || !BattleUtils.Greater(RunningTime, LastTime)) return false;
        IsSkillLastOver = true;
        return true;
    }

    /// <summary>False: there is none left, and the timeline has ended.</summary>
    private bool TryTakeFrame(TriggerData[] frames)
    {
        if (CurrentTriggerData != null) return true;

        TriggerIndex = jumpIndex >= 0 ? jumpIndex : TriggerIndex + 1;
        jumpIndex = -1;
        if (TriggerIndex >= frames.Length)
        {
            FinishFrames(frames);
            return false;
        }
        CurrentTriggerData = frames[TriggerIndex];
        fCurDelay = CurrentTriggerData.Delay;
        return true;
    }

    private static bool IsHappening(TriggerData frame, SceneObject self, SkillData data) =>
        SkillData.IsSkillInTriggerProp(self.Scene, frame.TriggerProp)
        && (frame.Conditions is not { Length: > 0 } || ConditionGroups.AnyHolds(frame.Conditions, self, data, null, data.mTriggerArgData));

    /// <summary>Takes no time. False: the skill ends with the frame that it leaves out.</summary>
    private bool LeaveOut(TriggerData frame, int[] flags)
    {
        if (frame.IsSkillOver)
        {
            IsEventFrameOver = IsSkillLastOver = true;
            return false;
        }
        flags[TriggerIndex] = LeftOut;
        KeepCycle(frame);
        CurrentTriggerData = null;
        return true;
    }

    /// <summary>False: it was the last one.</summary>
    private bool FinishFrame(TriggerData frame, TriggerData[] frames)
    {
        frame.AdditionCount++;
        RunningTime -= fCurDelay;
        if (TriggerIndex + 1 >= frames.Length)
        {
            FinishFrames(frames);
            if (Data != null) Data.ScaleRange = 1;
            return false;
        }
        KeepCycle(frame);
        CurrentTriggerData = null;
        return true;
    }

    private void FinishFrames(TriggerData[] frames)
    {
        IsEventFrameOver = true;
        if (frames.Length == 0)
        {
            IsSkillLastOver = true;
            return;
        }
        CurrentTriggerData = frames[^1];
        LastAfter(CurrentTriggerData);
    }

    private void LastAfter(TriggerData frame)
    {
        IsSkillLastOver = !BattleUtils.Greater(frame.LastTime, 0);
        if (!IsSkillLastOver) LastTime = frame.LastTime;
    }

    /// <summary>Starts the cycle that the frame closes, once a cast, and sends the timeline back while passes are left.</summary>
    private void KeepCycle(TriggerData frame)
    {
        if (frame.CycleTriggerData is [var begin, var repeats, ..] && CycledIndexList?.Contains(TriggerIndex) == false)
        {
            if (begin < 0 || begin > TriggerIndex + 1)
            {
                Log.Error($"[TriggerDatas] the skill {Data?.Sid} has a cycle from frame {begin} to {TriggerIndex}, outside its timeline: left out");
                CycledIndexList.Add(TriggerIndex);
                return;
            }
            cycleTriggerBeginIndex = (int)begin;
            cycleTriggerEndIndex = TriggerIndex;
            cycleCount = repeats + 1;
            CycledIndexList.Add(TriggerIndex);
            ForgetDecisions();
        }
        if (cycleTriggerEndIndex < 0 || cycleTriggerEndIndex != TriggerIndex) return;

        cycleCount--;
        if (cycleCount <= 0)
        {
            EndCycle();
            return;
        }
        jumpIndex = cycleTriggerBeginIndex;
        ForgetDecisions();
    }

    private void ForgetDecisions() => ConditionPassFlag.AsSpan(cycleTriggerBeginIndex..(cycleTriggerEndIndex + 1)).Clear();

    private void EndCycle() => cycleTriggerBeginIndex = cycleTriggerEndIndex = -1;
}
