/// <summary>
/// Feeds a stored amount into the turning of amounts into damage that TurnDamageEffect does, with
/// the share taken from the row.
/// </summary>
public sealed class EffDmgTurnDmgCfg : DamageCfg<EffDmgTurnDmg>
{
    public readonly double Percent;

    public EffDmgTurnDmgCfg(battle_effect_cfg row) : base(row, 1)
    {
        Percent = Plain(0);
    }

    protected override void Fill(EffDmgTurnDmg effect)
    {
        base.Fill(effect);
        effect.Percent = Percent;
    }
}

/// <summary>Turns saved damage, heals or hit points into damage.</summary>
public sealed class EffDmgTurnDmg : TurnDamageEffect
{
    /// <summary>
    /// Null stays possible here, apart from an amount of 0.
    /// </summary>
    protected override long? Stored => ReadStore();
}
