/*
 * Changes the maximum through MaxHpEffect and scales the hit points with it: 500 of 1000 with 20%
 * more becomes 600 of 1200. A normal end scales them back.
 */
using static BattleDef;

public sealed class EffMaxHpChangeEXCfg : EffectCfg<EffMaxHpChangeEX>
{
    public readonly long AddPercent;

    public EffMaxHpChangeEXCfg(battle_effect_cfg row) : base(row, 1)
    {
        AddPercent = TenThousandths(0);
    }

    protected override void Fill(EffMaxHpChangeEX effect) => effect.AddPercent = AddPercent;
}

/// <summary>Keeps the share of hit points that the bearer has.</summary>
public sealed class EffMaxHpChangeEX : MaxHpEffect
{
    public override void OnEnd()
    {
        if (Defense is not { } fighter) return;
        Shrink(fighter);
        DoMaxHpChange(fighter, true);
        Defense = null;
    }

    /// <summary>The maximum stays as it is.</summary>
    public override void OnExEnd() => Defense = null;

    protected override void DoMaxHpChange(Fighter fighter, bool isEnd)
    {
        // The ratio must be taken before SetMaxHp replaces the maximum it is measured against.
        var max = fighter.Data[EFightProp.MaxHp];
        var ratio = max >= 1 ? (double)fighter.Data[EFightProp.Hp] / max : 0;
        SetMaxHp(fighter);
        max = fighter.Data[EFightProp.MaxHp];
        var hp = Math.Min((long)(ratio * max), max);
        // Rounding down, or a ratio of 0, could give 0, so one point is left.
        SetHp(fighter, Math.Max(hp, 1), isEnd, isEnd);
    }
}
