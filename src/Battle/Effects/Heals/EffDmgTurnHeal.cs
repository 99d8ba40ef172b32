/// <summary>
/// Supplies ReadStore's result as the value that TurnHealEffect heals by, read anew whenever Stored
/// is asked for, never kept here.
/// </summary>
public sealed class EffDmgTurnHealCfg : EffectCfg<EffDmgTurnHeal>
{
    public readonly double Percent;

    public EffDmgTurnHealCfg(battle_effect_cfg row) : base(row, 1)
    {
        Percent = Plain(0);
    }

    protected override void Fill(EffDmgTurnHeal effect) => effect.Percent = Percent;
}

/// <summary>Heals by saved damage, heals or losses.</summary>
public sealed class EffDmgTurnHeal : TurnHealEffect
{
    protected override long? Stored => ReadStore();
}
