using static BattleDef;

/// <summary>By the bearer's maximum.</summary>
public sealed class EffHpRecoverUp : LimitedHealEffect
{
    protected override long Measure(FighterData author, FighterData bearer) => bearer[EFightProp.MaxHp];
}
