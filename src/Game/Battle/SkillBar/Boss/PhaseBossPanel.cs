using static BattleDef;

/// <summary>The bar fills with one phase's damage and begins anew. All that the attackers deal counts.</summary>
public abstract class PhaseBossPanel : RecordBossPanel
{
    protected abstract long ReadPhase();

    protected override void InitCard()
    {
        CurTotalDmgOut = 0;
        base.InitCard();
        totalLimitDmg = ReadPhase();
        SetBars(0);
    }

    protected override void Count(long damage, Fighter credited, Fighter? target)
    {
        if (credited.TeamType != ETeamType.Attacker) return;
        Add(damage);
        Record(damage);
        var fill = totalLimitDmg > 0 ? Share(totalDmg % totalLimitDmg, totalLimitDmg) : Share(totalDmg, 0);
        if (fill < LeadFill) EmptyFollower();
        ShowDamage(totalDmg.ToString(), fill);
    }
}
