/*
 * Overwrites the author's initial and current attributes with those of the bearer, once, in
 * OnBegin. Four configured shares scale maximum hit points, attack, defence and Bre, while the
 * attributes in WholeProps are taken over in full. DoCopy then recomputes the author's team
 * fighter from the team's members, so it must run that step last. OnEnd only lets go of the two
 * fighters and undoes nothing.
 */
using static BattleDef;

public sealed class EffCopyAttributeCfg : EffectCfg<EffCopyAttribute>
{
    public readonly double CopyHpPercent;
    public readonly double CopyAtkPercent;
    public readonly double CopyDefPercent;
    public readonly double CopyBrePercent;

    public EffCopyAttributeCfg(battle_effect_cfg row) : base(row, 4)
    {
        CopyHpPercent = Plain(0);
        CopyAtkPercent = Plain(1);
        CopyDefPercent = Plain(2);
        CopyBrePercent = Plain(3);
    }

    protected override void Fill(EffCopyAttribute effect)
    {
        effect.CopyHpPercent = CopyHpPercent;
        effect.CopyAtkPercent = CopyAtkPercent;
        effect.CopyDefPercent = CopyDefPercent;
        effect.CopyBrePercent = CopyBrePercent;
    }
}

/// <summary>The author takes on shares of the bearer's attributes for good.</summary>
public sealed class EffCopyAttribute : BaseEffect
{
    /// <summary>
    /// Copied with a share of 1; the four scaled attributes and Hp are handled apart in DoCopy.
    /// </summary>
    private static readonly EFightProp[] WholeProps =
    [
        EFightProp.HitRate, EFightProp.AvdRate, EFightProp.CriRate, EFightProp.CriRRate, EFightProp.CriDmg, EFightProp.CriDmgR, EFightProp.DmgInc,
        EFightProp.PsyDR, EFightProp.MagDR, EFightProp.PvpDmg, EFightProp.PvpDmgR, EFightProp.EffDoHpPercent, EFightProp.EffHpPercent,
        EFightProp.EffPublicSpeedPercent, EFightProp.EffEventSpeedPercent, EFightProp.EffSkillSpeedPercent, EFightProp.ThdDmg, EFightProp.AirDmg,
        EFightProp.WaterDmg, EFightProp.FireDmg, EFightProp.EarthDmg, EFightProp.ThdDR, EFightProp.AirDR, EFightProp.WaterDR, EFightProp.FireDR,
        EFightProp.EarthDR, EFightProp.ControlDec, EFightProp.Speed,
    ];

    private static readonly EFightProp[] AveragedProps =
    [
        EFightProp.MaxHp, EFightProp.Hp, EFightProp.Atk, EFightProp.Bre, EFightProp.Def, EFightProp.HitRate, EFightProp.AvdRate, EFightProp.CriRate,
        EFightProp.CriRRate, EFightProp.CriDmg, EFightProp.CriDmgR, EFightProp.DmgInc, EFightProp.PsyDR, EFightProp.MagDR, EFightProp.Speed,
    ];

    public double CopyHpPercent;
    public double CopyAtkPercent;
    public double CopyDefPercent;
    public double CopyBrePercent;
    public Fighter? Defense;

    public override void OnBegin()
    {
        Defense = Bearer;
        if (Attack is { Data: not null } author && Defense is { Data: not null } source) DoCopy(source.Data, author);
    }

    public override void OnEnd() => Attack = Defense = null;

    private void DoCopy(FighterData source, Fighter author)
    {
        var target = author.Data;
        // Read before the copy overwrites MaxHp, because the author's own fraction of hit points
        // is to be kept.
        var (hp, maxHp) = (target.GetOriginNowProp(EFightProp.Hp), target.GetOriginNowProp(EFightProp.MaxHp));
        Copy(source, target, EFightProp.MaxHp, CopyHpPercent);
        var newMax = Math.Max(1, target.InitProps[(int)EFightProp.MaxHp]); // a small share wounds, but kills nobody
        target.SetInitAndNowProp((int)EFightProp.MaxHp, newMax, Math.Max(1, target.GetOriginNowProp(EFightProp.MaxHp)));
        // An author at 300 of 1000 whose new maximum is 500 ends at 150; without an old maximum
        // there is no fraction, and hp stays as it is.
        var newHp = maxHp == 0 ? hp : Proportion(hp, newMax, maxHp);
        // A living author keeps at least 1 after rounding, while one already below 1 is not raised
        // to it.
        target.SetInitAndNowProp((int)EFightProp.Hp, newMax, hp < 1 ? newHp : Math.Max(1, newHp));
        Copy(source, target, EFightProp.Atk, CopyAtkPercent);
        Copy(source, target, EFightProp.Def, CopyDefPercent);
        Copy(source, target, EFightProp.Bre, CopyBrePercent);
        foreach (var prop in WholeProps) Copy(source, target, prop, 1);
        AverageTeam(Scene.Battle.GetTeamData(author.TeamType));
    }

    /// <summary>
    /// Scales the initial value and keeps the source's ratio of current to initial: 1200 over 1000
    /// at a share of 0.5 becomes 600 over 500.
    /// </summary>
    private static void Copy(FighterData source, FighterData target, EFightProp prop, double percent)
    {
        var (init, now) = (source.InitProps[(int)prop], source.GetOriginNowProp(prop));
        // Without an initial value there is no ratio, so the current value is scaled directly; a
        // target that also starts from 0 is left alone.
        if (init == 0)
        {
            if (target.InitProps[(int)prop] != 0) target.SetInitAndNowProp((int)prop, 0, BattleScene.Round(now * percent));
            return;
        }
        var newInit = BattleScene.Round(init * percent);
        target.SetInitAndNowProp((int)prop, newInit, Proportion(now, newInit, init));
    }

    /// <summary>The side's own fighter is the average of the others; it keeps how far it is from its first values.</summary>
    private static void AverageTeam(TeamData? team)
    {
        // Summoned fighters do not count, and a missing team gives an empty array, which ends the
        // method.
        var fighters = Array.FindAll(team?.AllFighters ?? [], fighter => fighter.Summoner == null);
        if (fighters.Length == 0 || team?.TeamFighter?.Data is not { } average) return;
        foreach (var prop in AveragedProps)
        {
            var sum = 0L;
            foreach (var fighter in fighters) sum += fighter.Data.InitProps[(int)prop];
            // Whole division cuts the fraction: a sum of 10 over 3 fighters gives 3.
            var value = sum / fighters.Length;
            var init = average.InitProps[(int)prop];
            // If the old initial value is 0, there is no distance to keep and the current value
            // becomes the average itself.
            average.SetInitAndNowProp((int)prop, value, init == 0 ? value : Proportion(average.GetOriginNowProp(prop), value, init));
        }
    }

    /// <summary>
    /// The product is formed in 128 bits because two large long values could overflow. The divisor
    /// must not be 0, which each caller checks first.
    /// </summary>
    private static long Proportion(long value, long factor, long divisor) => BattleScene.Round((double)((Int128)value * factor) / divisor);
}
