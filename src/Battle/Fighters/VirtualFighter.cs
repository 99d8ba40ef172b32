using static BattleDef;

/// <summary>
/// A side's invisible fighter. It casts the side's team, joint and pet skills, is never a target, has no monster row and
/// the average numbers of its side.
/// </summary>
public sealed class VirtualFighter : Fighter
{
    private const long JointCoolDownRow = 27;

    public override void Init(BattleScene scene, long uid)
    {
        base.Init(scene, uid);
        PosIndex = (int)EBattlePosIndexType.VirtualFighter;
        UnitType = EUnitType.TeamVirtualFighter;
        AddState(EFightState.CannotBeSelected);
        GhostSkillCommonCD = QVUtils.ToDouble(BattleUtils.GetRow<battle_define_cfg>(JointCoolDownRow).Value);
        GhostSkillRunningTime = GhostSkillCommonCD;
    }

    public override void OnStart() => StartBehaviors();

    /// <summary>Binds a mind and leaves its skill mode as it is.</summary>
    public VirtualAI? SetAI(VirtualAI? ai)
    {
        AI = ai;
        if (ai == null) return null;

        ai.Scene = Scene;
        ai.BindSceneObject = this;
        ai.OnStart();
        return ai;
    }

    /// <summary>Finds an enemy without engaging it.</summary>
    public override Fighter? LockEnemy(ESkillType3 releaseMode, double distance)
    {
        var enemy = FindEnemy(0);
        if (enemy != null) Effect.OnBoutUpdate(EBufTimeType.ActionStart);
        return enemy;
    }

    /// <summary>Moves without telling anybody.</summary>
    public override void SetPos(QVVector3d pos, bool needSendEvent)
    {
        if (pos != Trans.Pos) Trans.SetPos(pos);
    }
}
