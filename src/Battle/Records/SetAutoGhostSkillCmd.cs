using static BattleDef;

/// <summary>Switches whether a side casts one of its joint skills by itself.</summary>
public sealed class SetAutoGhostSkillCmd : BattleCommandHandler
{
    public ETeamType TeamType { get; set; }

    /// <summary>The joint skill's slot, from 0.</summary>
    public long GhostIndex { get; set; }

    public bool IsInit { get; set; }

    /// <summary>1 switches on, any other positive value off; 0 and less leave the switch as it is.</summary>
    public long IsAuto { get; set; }

    public long Order { get; set; }

    public override void Do(BattleScene scene)
    {
        if (DebugLog)
            scene.AddFrameLogNew(scene.Frame, $"执行SetAutoGhostSkillCmd指令:TeamType:{TeamType}GhostIndex:{GhostIndex}IsInit:{IsInit}IsAuto:{IsAuto}Order:{Order}");

        var slots = scene.Battle.GetAutoGhostSkillDatas(TeamType);
        if (GhostIndex < 0 || GhostIndex >= slots.Count)
        {
            Log.Error($"[SetAutoGhostSkillCmd] no joint skill slot {GhostIndex} on side {TeamType}");
            return;
        }

        var slot = slots[(int)GhostIndex];
        if (slot.isNull) return;
        if (IsAuto > 0) slot.isAuto = IsAuto == 1;
        scene.Battle.DispatchEvent(EBattleStateView.AutoGhostSkillStateUpdate, new AutoGhostSkillSwitch(TeamType, GhostIndex));
    }
}
