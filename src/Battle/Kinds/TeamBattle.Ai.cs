using static BattleDef;

public abstract partial class TeamBattle
{
    /// <summary>Whether the attackers play by themselves like monsters.</summary>
    protected virtual bool IsMatchFight => false;

    /// <summary>Whether one fallen fighter is enough to count a side as out; else all must have fallen.</summary>
    protected virtual bool IsOutWithOne => true;

    protected void SetEnemyFight()
    {
        IdleTime = 0;
        EnemyType = Arm(Defenders, EnemyType, isMonster: true, FighterAiSkillState.MasterSkill);
    }

    protected void SetSelfFight()
    {
        IdleTime = 0;
        SelfType = Arm(Attackers, SelfType, IsMatchFight, FighterAiSkillState.Normal);
    }

    /// <summary>Gives every living fighter without an AI one, and the side's own fighter a new one.</summary>
    private BountType Arm(TeamData? team, BountType type, bool isMonster, FighterAiSkillState teamFighterState)
    {
        if (type == BountType.Over) return type;

        var alive = 0;
        var fighters = team?.ArrayAll ?? [];
        foreach (var fighter in fighters)
        {
            if (fighter.Data[EFightProp.Hp] <= 0) continue;
            alive++;
            if (fighter.AI != null) continue;
            if (isMonster) fighter.SetAI(new MonsterAI(), FighterAiSkillState.MasterSkill);
            else fighter.SetAI(new AutoAI(), FighterAiSkillState.Normal);
        }

        var isOut = IsOutWithOne ? alive < fighters.Length : alive == 0 && fighters.Length > 0;
        if (isOut) return BountType.Over;
        if (team is { IsValidTeamFighters: true, TeamFighter: { } teamFighter }) teamFighter.SetAI(new VirtualAI(), teamFighterState);
        return type;
    }
}
