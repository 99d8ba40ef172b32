using static BattleDef;

/// <summary>By the author's maximum.</summary>
public sealed class EffGuardAHP : LimitedGuardEffect
{
    protected override long Hp => AttackProps![(int)EFightProp.MaxHp]; // taken before
}
