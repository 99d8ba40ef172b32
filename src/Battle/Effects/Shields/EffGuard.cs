using static BattleDef;

/// <summary>A shield by the author's attack.</summary>
public sealed class EffGuard : BaseGuardEffect
{
    public override long CaculateDmgDR() => Enlarge(DmgDR * AttackProps![(int)EFightProp.Atk]); // taken before
}
