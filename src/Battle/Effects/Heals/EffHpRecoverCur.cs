using static BattleDef;

/// <summary>By what the bearer has.</summary>
public sealed class EffHpRecoverCur : LimitedHealEffect
{
    protected override long Measure(FighterData author, FighterData bearer) => bearer[EFightProp.Hp];
}
