using static BattleDef;

/// <summary>By the bearer's maximum.</summary>
public sealed class EffGuardDHP : LimitedGuardEffect
{
    protected override long Hp => Defense!.Data[EFightProp.MaxHp]; // set before the size is asked
}
