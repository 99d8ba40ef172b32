/*
 * Goes through all fighters of the battle instead of the selected ones, so neither an empty
 * selection nor TargetNum matters.
 */
using static BattleDef;

/// <summary>Compares how many are left of each side.</summary>
public sealed class ConFighterNumContrastCfg(battle_trigger_condition_cfg row) : CountingCondition(row, 2)
{
    public readonly long ContrastType = Param(row, 0);
    public readonly long ContrastCondition = Param(row, 1);

    public override bool Check(SceneObject self, SkillData sk, SkillData? srcSk, TriggerArgData? triggerArgData)
    {
        var (enemies, friends) = (0, 0);
        foreach (var fighter in self.Scene.Battle.AllFighters)
        {
            // The dead are never counted; those who have disappeared are left out only with
            // ContrastType 1.
            if (fighter.IsDie || (ContrastType == 1 && fighter.HasState(EFightState.Disappear))) continue;
            if (fighter.TeamType == self.TeamType) friends++;
            else enemies++;
        }
        // With three left on each side, 2, 3 and 4 hold.
        return ContrastCondition switch
        {
            0 => enemies > friends,
            1 => enemies < friends,
            2 => enemies == friends,
            3 => enemies >= friends,
            4 => enemies <= friends,
            _ => false,
        };
    }
}
