/*
 * Sizes each stack of a shield as DmgDR times the author's Def, not the bearer's; Enlarge then
 * applies the bearer's shield bonus and rounds.
 */
using static BattleDef;

public sealed class EffGuardADefCfg : EffectCfg<EffGuardADef>
{
    public readonly double DmgDR;

    public EffGuardADefCfg(battle_effect_cfg row) : base(row, 1)
    {
        DmgDR = Plain(0);
    }

    protected override void Fill(EffGuardADef effect) => effect.DmgDR = DmgDR;
}

/// <summary>A shield by the author's defence.</summary>
public sealed class EffGuardADef : BaseGuardEffect
{
    public override long CaculateDmgDR() => Enlarge(DmgDR * AttackProps![(int)EFightProp.Def]); // taken before
}
