/*
 * Sizes each stack of a shield as DmgDR times the author's Atk; Enlarge then applies the bearer's
 * shield bonus and rounds to whole points.
 */
using static BattleDef;

public sealed class EffGuardCfg : EffectCfg<EffGuard>
{
    public readonly double DmgDR;

    public EffGuardCfg(battle_effect_cfg row) : base(row, 1)
    {
        DmgDR = Plain(0);
    }

    protected override void Fill(EffGuard effect) => effect.DmgDR = DmgDR;
}

/// <summary>A shield by the author's attack.</summary>
public sealed class EffGuard : BaseGuardEffect
{
    public override long CaculateDmgDR() => Enlarge(DmgDR * AttackProps![(int)EFightProp.Atk]); // taken before
}
