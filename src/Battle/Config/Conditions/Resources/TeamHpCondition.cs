using static BattleDef;

/// <summary>Judges the hit points of a whole side, summons left out. The answer counts as one fighter or none.</summary>
public abstract class TeamHpCondition(battle_trigger_condition_cfg row) : CountingCondition(row)
{
    public readonly bool IsSelfTeamType = Param(row, 0) == 1;
    public readonly long Value = Param(row, 1);

    public override bool Check(SceneObject self, SkillData sk, SkillData? srcSk, TriggerArgData? triggerArgData)
    {
        var isAttackers = (self.TeamType == ETeamType.Attacker) == IsSelfTeamType;
        var team = isAttackers ? self.Scene.Battle.Attackers : self.Scene.Battle.Defenders;
        var (hp, maxHp) = (0L, 0L);
        foreach (var fighter in team?.AllFighters ?? [])
        {
            if (fighter is not { Summoner: null, Data: { } data }) continue;
            hp += data[EFightProp.Hp];
            maxHp += data[EFightProp.MaxHp];
        }
        return IsInRange(IsMet((double)hp / maxHp * 10000) ? 1 : 0);
    }

    /// <param name="ratio">In ten-thousandths; no number for a side without fighters.</param>
    protected abstract bool IsMet(double ratio);
}
