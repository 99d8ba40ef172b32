using static BattleDef;

// While a master skill is shown, everything else stands still.
public abstract partial class BaseBattle
{
    public enum StillFrameState
    {
        None = 0,
        StillInAtk = 1,
        StillInDef = 2,
        StillOut = 3,
        End = 4,
    }

    /// <summary>Still frames begun so far; missiles of earlier ones are paused by the next.</summary>
    public int StillTurn { get; protected set; }

    public StillFrameState IsStillFrame { get; protected set; }

    public double StillFrameTime { get; protected set; }

    public abstract void StillFrameStart(SceneObject objTrigger, double timeDuration, bool haveCostSp);

    public abstract void StillFrameUpdate();

    public abstract void StillFrameEnd();

    public bool IsInStillFrame() => IsStillFrame is StillFrameState.StillInAtk or StillFrameState.StillInDef;

    public bool IsInStillFrame(ETeamType eTeamType) => IsStillFrame == StateOf(eTeamType);

    public void SetStillNone() => IsStillFrame = StillFrameState.None;

    protected static StillFrameState StateOf(ETeamType teamType) =>
        teamType == ETeamType.Attacker ? StillFrameState.StillInAtk : StillFrameState.StillInDef;
}
