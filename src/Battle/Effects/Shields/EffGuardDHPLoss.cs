using static BattleDef;

/// <summary>By what the bearer has lost; more hit points than the maximum make it negative.</summary>
public sealed class EffGuardDHPLoss : LimitedGuardEffect
{
    protected override long Hp => Defense!.Data[EFightProp.MaxHp] - Defense.Data[EFightProp.Hp]; // set before the size is asked
}
