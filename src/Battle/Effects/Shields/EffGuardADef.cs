using static BattleDef;

/// <summary>A shield by the author's defence.</summary>
public sealed class EffGuardADef : BaseGuardEffect
{
    public override long CaculateDmgDR() => Enlarge(DmgDR * AttackProps![(int)EFightProp.Def]); // taken before
}
