/// <summary>
/// Reads a percentage from parameter 0 at construction, and Fill hands it to the effect.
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
