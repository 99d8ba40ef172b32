using static BattleDef;

public sealed class HeiAnBenYuanBossView : RecordBossPanel
{
    private RewardLadder ladder = new();

    protected override void OnCreate()
    {
        ChooseBoss();
        SpawnSkillIcons();
        BindParts();
        InitCard();
        Hear();
    }

    protected override void Forget()
    {
        base.Forget();
        ladder = new();
    }

    protected override void InitCard()
    {
        CurTotalDmgOut = 0;
        base.InitCard();
        totalLimitDmg = ladder.Limit;
        SetBars(Share(totalDmg, totalLimitDmg));
    }

    protected override void Count(long damage, Fighter credited, Fighter? target)
    {
        if (credited.TeamType != ETeamType.Attacker) return;
        Add(damage);
        Record(damage);
        if (ladder.Climb(totalDmg)) EmptyFollower();
        totalLimitDmg = ladder.Limit;
        ShowDamage($"{totalDmg}/{totalLimitDmg}", ladder.Fill(totalDmg));
    }
}
