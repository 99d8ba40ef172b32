/*
 * Makes EffExtraDamage effects from two required parameters, a percentage and a source type, on
 * top of the damage switches.
 */
using static BattleDef;

public sealed class EffExtraDamageCfg : DamageCfg<EffExtraDamage>
{
    public readonly double Percent;
    public readonly EExtraDamageSourceType SourceType;

    public EffExtraDamageCfg(battle_effect_cfg row) : base(row, 2)
    {
        Percent = Plain(0);
        // The number is cut toward zero before the cast, so 1.9 selects value 1.
        SourceType = (EExtraDamageSourceType)Whole(1);
    }

    protected override void Fill(EffExtraDamage effect)
    {
        base.Fill(effect);
        effect.Percent = Percent;
        effect.SourceType = SourceType;
    }
}
