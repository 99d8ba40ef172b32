/// <summary>
/// Deals damage measured by the shields of the author: the effect tells GuardDamageEffect whose
/// shields count and which share of them, and Fill copies both values of the row.
/// </summary>
public sealed class EffGuardDamCfg : DamageCfg<EffGuardDam>
{
    public readonly double Percent;
    public readonly double AtkPercent;

    public EffGuardDamCfg(battle_effect_cfg row) : base(row, 2)
    {
        Percent = Plain(0);
        AtkPercent = Plain(1);
    }

    protected override void Fill(EffGuardDam effect)
    {
        base.Fill(effect);
        effect.Percent = Percent;
        effect.AtkPercent = AtkPercent;
    }
}

/// <summary>By the author's shields.</summary>
public sealed class EffGuardDam : GuardDamageEffect
{
    public double Percent;

    protected override double Share => Percent;

    /// <summary>
    /// Requires an author, so it may be read only during a hit.
    /// </summary>
    protected override Fighter Shielded => Attack!; // a hit has one
}
