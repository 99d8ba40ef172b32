/// <summary>
/// Feeds what is left of a shield, as ReadShield gives it, into the turning of amounts into damage
/// that TurnDamageEffect does.
/// </summary>
public sealed class EffGuardTurnDmgCfg : EffectCfg<EffGuardTurnDmg>
{
    public readonly double Percent;

    public EffGuardTurnDmgCfg(battle_effect_cfg row) : base(row, 1)
    {
        Percent = Plain(0);
    }

    protected override void Fill(EffGuardTurnDmg effect) => effect.Percent = Percent;
}

/// <summary>Turns the rest of a shield into damage.</summary>
public sealed class EffGuardTurnDmg : TurnDamageEffect
{
    protected override long? Stored => ReadShield();
}
