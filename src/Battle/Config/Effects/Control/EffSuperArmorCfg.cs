/// <summary>
/// Loads a rate from parameter 0 and a whole-number type from parameter 1, and copies both onto an
/// EffSuperArmor.
/// </summary>
public sealed class EffSuperArmorCfg : EffectCfg<EffSuperArmor>
{
    public readonly int SuperArmorType;
    public readonly double Rate;

    public EffSuperArmorCfg(battle_effect_cfg row) : base(row, 1)
    {
        SuperArmorType = Whole(1);
        Rate = Plain(0);
    }

    protected override void Fill(EffSuperArmor effect)
    {
        effect.SuperArmorType = SuperArmorType;
        effect.Rate = Rate;
    }
}
