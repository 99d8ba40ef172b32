/*
 * Makes EffCopyHeal effects from a percentage and a copy type; both are required.
 */
using static BattleDef;

public sealed class EffCopyHealCfg : EffectCfg<EffCopyHeal>
{
    public readonly double CopyPercent;
    public readonly ECopyHealType CopyType;

    public EffCopyHealCfg(battle_effect_cfg row) : base(row, 2)
    {
        CopyPercent = Plain(0);
        // A short row gives the enum value 0, without a range check.
        CopyType = (ECopyHealType)Whole(1);
    }

    protected override void Fill(EffCopyHeal effect)
    {
        effect.CopyPercent = CopyPercent;
        effect.CopyType = CopyType;
    }
}
