/*
 * Makes EffPassDamageTo effects from a percentage and a damage type, both required.
 */
using static BattleDef;

public sealed class EffPassDamageToCfg : EffectCfg<EffPassDamageTo>
{
    public readonly double PassPercent;
    public readonly ETransDamageType PassType;

    public EffPassDamageToCfg(battle_effect_cfg row) : base(row, 2)
    {
        PassPercent = Plain(0);
        // Cast without a range check; a short row gives the enum value 0.
        PassType = (ETransDamageType)Whole(1);
    }

    protected override void Fill(EffPassDamageTo effect)
    {
        effect.PassPercent = PassPercent;
        effect.PassType = PassType;
    }
}
