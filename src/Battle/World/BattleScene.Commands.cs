using static BattleDef;

public sealed partial class BattleScene
{
    /// <summary>Loads a recorded command list, and the switches that every battle of this type starts with.</summary>
    public void InitCmd(byte[]? fight_cmd)
    {
        Cmd = new BattleCommand(this);
        Cmd.SetCmd(fight_cmd, false);
        if (msgBattleMsgCur != null) SetGhostSkillOrder(ETeamType.Defender, msgBattleMsgCur.defender_team, 1);
        if (!IsServerAutoBattle()) return;

        Cmd.PushCmd(new SetAutoSkillCmd { fighterAiSkillState = FighterAiSkillState.MasterSkill, teamType = ETeamType.Attacker }, 1, false);
        if (msgBattleMsgCur != null) SetGhostSkillOrder(ETeamType.Attacker, msgBattleMsgCur.attacker_team, 1);
    }

    public void AddCmd(byte[]? fight_cmd) => Cmd?.SetCmd(fight_cmd, true);

    private void SetGhostSkillOrder(ETeamType teamType, List<i_fight_team> teamLst, long isAuto)
    {
        if (teamLst.Count == 0) return;

        for (var i = 0; i < teamLst[0].combine_skill.Count; i++)
            Cmd.PushCmd(new SetAutoGhostSkillCmd { TeamType = teamType, GhostIndex = i, IsInit = true, IsAuto = isAuto }, 1, false);
    }
}
