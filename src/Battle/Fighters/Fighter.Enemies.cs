/*
 * Chooses a fighter's opponent and keeps its teamDistance up to date. LockEnemy tries the taunter
 * first for Queue1 and Queue2 and then asks FindEnemy. Following a taunt returns early, without
 * enmity entries, a rise of FightTimes or the ActionStart update. OnPosChange works out
 * teamDistance from the position, and initTeamDis asks for that directly.
 */
using static BattleDef;

public partial class Fighter
{
    private const double RightAngle = 90;

    /// <summary>Chooses whom to fight. Ordinary attacks follow a taunt. The distance has no effect.</summary>
    public virtual Fighter? LockEnemy(ESkillType3 releaseMode, double distance)
    {
        if (releaseMode is ESkillType3.Queue1 or ESkillType3.Queue2 && FollowTaunt() is { } taunter) return taunter;
        if (FindEnemy(distance) is not { } enemy) return null;

        if (!ReferenceEquals(enemy, this) && enemy.TeamType != TeamType)
        {
            enemy.AddEnmityList(this);
            AddEnmityList(enemy);
        }
        if (RunningBehavior is IdleBehavior idle) idle.RunningTime = 0;
        Enemy = enemy;
        FightTimes++;
        Effect.OnBoutUpdate(EBufTimeType.ActionStart);
        return enemy;
    }

    public void initTeamDis() => OnPosChange(true);

    public override void OnPosChange(bool needSendEvent)
    {
        base.OnPosChange(needSendEvent);
        if (Scene?.Battle == null || Scene.Cfg is not { } stage) return;

        var facing = stage.GetTeamDir(TeamType, 0);
        var offset = Trans.Pos - Scene.CenterPos;
        var angle = BattleScene.Fixed(QVVector3d.Angle(offset, facing));
        var distance = QVVector3d.Project(offset, facing.Normalized).SqrMagnitude;
        // A signed square: with the team facing (1, 0, 0), an offset of (-3, 0, 4) projects to a
        // length of 3 at more than 90 degrees and gives -9.
        teamDistance = BattleScene.Fixed(BattleUtils.Greater(angle, RightAngle) ? -distance : distance);
    }

    /// <summary>A taunter that cannot be attacked just now is remembered.</summary>
    private Fighter? FollowTaunt()
    {
        if (EffTauntEnemy is not { IsDie: false } taunter)
        {
            EffTauntEnemy = null;
            return null;
        }
        // Null sends LockEnemy on to FindEnemy. A fighter that taunts itself may follow even while
        // it cannot be selected.
        if (taunter.HasState(EFightState.Disappear) || (taunter.HasState(EFightState.CannotBeSelected) && !ReferenceEquals(taunter, this)))
            return null;

        Enemy = taunter;
        if (Data.BaseCfg?.turnable != false) Trans.LookAt(taunter.Trans.Pos);
        return taunter;
    }
}
