using static BattleDef;

/// <summary>The boss of a guild. Some effects on it are chests, which are counted.</summary>
public sealed class GuildBossView : BossDamagePanel
{
    private RewardLadder ladder = new();
    private readonly long[] BoxBuffs = BattleStatistics.ChestEffects;
    private LumoText? TxtBoxCount;

    /// <summary>The chests that she has dropped.</summary>
    public int BoxBuffCount;

    protected override void OnCreate()
    {
        ChooseBoss();
        BindParts();
        TxtBoxCount = Transform.Part<LumoText>("DmgBar/baoxiangbg/TxtBoxCount");
        ShowChests();
        SpawnSkillIcons();
        InitCard();
        Hear();
    }

    protected override void Forget()
    {
        base.Forget();
        ladder = new();
        BoxBuffCount = 0;
        ShowChests();
    }

    protected override void InitCard()
    {
        totalLimitDmg = ladder.Limit;
        SetBars(Share(totalDmg, totalLimitDmg));
    }

    /// <summary>A copied fighter gets the credit for its copy.</summary>
    protected override Fighter? GetSummoner(Fighter attacker) => attacker.UnitType == EUnitType.Summon ? attacker.Summoner : attacker;

    protected override void Count(long damage, Fighter credited, Fighter? target)
    {
        if (credited.TeamType != ETeamType.Attacker) return;
        Add(damage);
        if (ladder.Climb(totalDmg)) EmptyFollower();
        totalLimitDmg = ladder.Limit;
        ShowDamage($"{totalDmg}/{totalLimitDmg}", ladder.Fill(totalDmg));
    }

    protected override void OnEffectBegin(BaseEffect effect)
    {
        base.OnEffectBegin(effect);
        if (!BoxBuffs.Contains(effect.AloneSid)) return;
        BoxBuffCount++;
        ShowChests();
    }

    private void ShowChests() => TxtBoxCount.Write("x" + BoxBuffCount);
}
