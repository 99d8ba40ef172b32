using static BattleDef;

/// <summary>By what the bearer has lost.</summary>
public sealed class EffHpRecoverLoss : LimitedHealEffect
{
    protected override long Measure(FighterData author, FighterData bearer) => bearer[EFightProp.MaxHp] - bearer[EFightProp.Hp];
}
