using static BattleDef;

public sealed class EffGuardDHPLossCfg : EffectCfg<EffGuardDHPLoss>
{
    public readonly double DmgDR;
    public readonly double LimitPercent;

    public EffGuardDHPLossCfg(battle_effect_cfg row) : base(row, 2)
    {
        DmgDR = Plain(0);
        LimitPercent = Plain(1);
    }

    protected override void Fill(EffGuardDHPLoss effect)
    {
        effect.DmgDR = DmgDR;
        effect.LimitPercent = LimitPercent;
    }
}

/// <summary>By what the bearer has lost; more hit points than the maximum make it negative.</summary>
public sealed class EffGuardDHPLoss : LimitedGuardEffect
{
    protected override long Hp => Defense!.Data[EFightProp.MaxHp] - Defense.Data[EFightProp.Hp]; // set before the size is asked
}
