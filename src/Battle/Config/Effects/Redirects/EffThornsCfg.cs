/*
 * Reads four parameters of a thorns effect, and Fill adds them to what the damage base class sets,
 * turning the limit's number into a fight property.
 */
using static BattleDef;

public sealed class EffThornsCfg : DamageCfg<EffThorns>
{
    public readonly double PassPercent;
    public readonly ETransDamageType PassType;
    public readonly int LimitAttrType;
    public readonly double LimitAttrPercent;

    public EffThornsCfg(battle_effect_cfg row) : base(row, 4)
    {
        PassPercent = Plain(0);
        PassType = (ETransDamageType)Whole(1);
        LimitAttrType = Whole(2);
        LimitAttrPercent = Plain(3);
    }

    protected override void Fill(EffThorns effect)
    {
        base.Fill(effect);
        effect.PassPercent = PassPercent;
        effect.PassType = PassType;
        // Only 1 selects MaxHp; any other number, such as 0 or 2, selects Atk.
        effect.LimitPropType = LimitAttrType == 1 ? EFightProp.MaxHp : EFightProp.Atk;
        effect.LimitPropPercent = LimitAttrPercent;
    }
}
