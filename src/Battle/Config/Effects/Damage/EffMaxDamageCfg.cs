/// <summary>
/// Makes EffMaxDamage effects from a whole-number type and an unscaled percentage. It derives from
/// EffectCfg, so no damage switches are handed over.
/// </summary>
public sealed class EffMaxDamageCfg : EffectCfg<EffMaxDamage>
{
    public readonly int ParamType;
    public readonly double Percent;

    public EffMaxDamageCfg(battle_effect_cfg row) : base(row, 2)
    {
        ParamType = Whole(0);
        Percent = Plain(1);
    }

    protected override void Fill(EffMaxDamage effect)
    {
        effect.ParamType = ParamType;
        effect.Percent = Percent;
    }
}
