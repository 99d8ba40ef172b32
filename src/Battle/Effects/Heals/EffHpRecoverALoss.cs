using static BattleDef;

/// <summary>By what the author has lost.</summary>
public sealed class EffHpRecoverALoss : LimitedHealEffect
{
    protected override long Measure(FighterData author, FighterData bearer) => author[EFightProp.MaxHp] - author[EFightProp.Hp];
}
