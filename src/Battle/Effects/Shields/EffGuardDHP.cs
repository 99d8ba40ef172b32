/*
 * Sizes a shield from the bearer's MaxHp, while the cap still comes from the author's attack: 0.2
 * of 8000 gives 1600, which a cap of 1500 cuts to 1500.
 */
using static BattleDef;

public sealed class EffGuardDHPCfg : EffectCfg<EffGuardDHP>
{
    public readonly double DmgDR;
    public readonly double LimitPercent;

    public EffGuardDHPCfg(battle_effect_cfg row) : base(row, 2)
    {
        DmgDR = Plain(0);
        LimitPercent = Plain(1);
    }

    protected override void Fill(EffGuardDHP effect)
    {
        effect.DmgDR = DmgDR;
        effect.LimitPercent = LimitPercent;
    }
}

/// <summary>By the bearer's maximum.</summary>
public sealed class EffGuardDHP : LimitedGuardEffect
{
    protected override long Hp => Defense!.Data[EFightProp.MaxHp]; // set before the size is asked
}
