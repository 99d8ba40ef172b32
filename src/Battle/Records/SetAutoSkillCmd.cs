/*
 * Sets the AI skill state of one side's fighters. Do runs Switch over both of the battle's fighter
 * lists and dispatches the view event only after that, once the new state is in place.
 */
using static BattleDef;

/// <summary>Switches whether the fighters of a side use their master skills by themselves.</summary>
public sealed class SetAutoSkillCmd : BattleCommandHandler
{
    public FighterAiSkillState fighterAiSkillState { get; set; }

    public ETeamType teamType { get; set; }

    public override void Do(BattleScene scene)
    {
        if (DebugLog)
            scene.AddFrameLogNew(scene.Frame, $"执行SetAutoSkillCmd指令:fighterAiSkillState:{fighterAiSkillState}teamType:{teamType}");

        Switch(scene.Battle.AllFighters);
        Switch(scene.Battle.AllTeamFighters);
        scene.Battle.DispatchEvent(EBattleStateView.AutoSkillStateUpdate, new AutoSkillSwitch(teamType, fighterAiSkillState));
    }

    private void Switch(List<Fighter> fighters)
    {
        foreach (var fighter in fighters)
        {
            // Fighters without an AI are passed over; one in both lists just gets the same state
            // twice.
            if (fighter.TeamType == teamType) fighter.AI?.SetFighterAiSkillState(fighterAiSkillState);
        }
    }
}
