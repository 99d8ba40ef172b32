/// <summary>
/// Reads PassPercent once from parameter 0 and hands it to each EffPassDamage.
/// </summary>
public sealed class EffPassDamageCfg : EffectCfg<EffPassDamage>
{
    public readonly double PassPercent;

    public EffPassDamageCfg(battle_effect_cfg row) : base(row, 1)
    {
        PassPercent = Plain(0);
    }

    protected override void Fill(EffPassDamage effect) => effect.PassPercent = PassPercent;
}
