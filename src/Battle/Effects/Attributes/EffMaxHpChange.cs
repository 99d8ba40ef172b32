/*
 * Raises or lowers the bearer's maximum through MaxHpEffect and only clamps the hit points: 800 of
 * 1000 with 20% more becomes 800 of 1200, and 1100 of 1200 falls back to 1000 of 1000 at the end.
 */
using static BattleDef;

public sealed class EffMaxHpChangeCfg : EffectCfg<EffMaxHpChange>
{
    public readonly long AddPercent;

    public EffMaxHpChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        AddPercent = TenThousandths(0);
    }

    protected override void Fill(EffMaxHpChange effect) => effect.AddPercent = AddPercent;
}

/// <summary>Keeps the hit points as they are, within the new maximum.</summary>
public sealed class EffMaxHpChange : MaxHpEffect
{
    public override void OnEnd()
    {
        if (Defense is not { } fighter) return;
        Shrink(fighter);
        DoMaxHpChange(fighter, true);
        Defense = null;
    }

    public override void OnExEnd()
    {
        if (Defense is not { } fighter) return;
        // Here only the maximum is recomputed; unlike OnEnd, this path does not touch the hit
        // points itself.
        Shrink(fighter);
        SetMaxHp(fighter);
        Defense = null;
    }

    protected override void DoMaxHpChange(Fighter fighter, bool isEnd)
    {
        SetMaxHp(fighter);
        SetHp(fighter, Math.Min(fighter.Data[EFightProp.Hp], fighter.Data[EFightProp.MaxHp]), true, isEnd);
    }
}
