using static BattleDef;

/// <summary>Brings a fighter into the battle that fights for another one.</summary>
public sealed class EffSummon : BaseEffect
{
    public summon_cfg Cfg = null!; // set by the row that makes the summon
    public EEffectPos ReferencePoint;
    public QVVector3d RelativePosition;
    public double RelativeAngle;
    public long TargetUid;
    public QVVector3d TargetPos;
}
