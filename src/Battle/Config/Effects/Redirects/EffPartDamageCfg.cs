/// <summary>
/// Copies parameter 0 to each EffPartDamage as DamagePercent, with no scaling or limit.
/// </summary>
public sealed class EffPartDamageCfg : EffectCfg<EffPartDamage>
{
    public readonly double DamagePercent;

    public EffPartDamageCfg(battle_effect_cfg row) : base(row, 1)
    {
        DamagePercent = Plain(0);
    }

    protected override void Fill(EffPartDamage effect) => effect.DamagePercent = DamagePercent;
}
