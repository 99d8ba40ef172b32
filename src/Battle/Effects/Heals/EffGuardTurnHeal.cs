public sealed class EffGuardTurnHealCfg : EffectCfg<EffGuardTurnHeal>
{
    public readonly double Percent;

    public EffGuardTurnHealCfg(battle_effect_cfg row) : base(row, 1)
    {
        Percent = Plain(0);
    }

    protected override void Fill(EffGuardTurnHeal effect) => effect.Percent = Percent;
}

/// <summary>Heals by the rest of a shield, which stays as it is.</summary>
public sealed class EffGuardTurnHeal : TurnHealEffect
{
    protected override long? Stored => ReadShield();
}
