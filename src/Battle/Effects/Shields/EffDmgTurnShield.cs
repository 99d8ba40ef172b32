/// <summary>
/// Sizes each stack of a shield as a share of a stored amount, rounded before the bearer's shield
/// bonus and again after it; without a stored amount the size is 0.
/// </summary>
public sealed class EffDmgTurnShieldCfg : EffectCfg<EffDmgTurnShield>
{
    public readonly double Percent;

    public EffDmgTurnShieldCfg(battle_effect_cfg row) : base(row, 1)
    {
        Percent = Plain(0);
    }

    protected override void Fill(EffDmgTurnShield effect) => effect.Percent = Percent;
}

/// <summary>Turns saved damage, heals or hit points into a shield.</summary>
public sealed class EffDmgTurnShield : BaseGuardEffect
{
    public double Percent;

    public override long CaculateDmgDR() => Enlarge(BattleScene.Round(Percent * (ReadStore() ?? 0)));
}
