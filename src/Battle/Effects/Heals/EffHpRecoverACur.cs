using static BattleDef;

/// <summary>By what the author has.</summary>
public sealed class EffHpRecoverACur : LimitedHealEffect
{
    protected override long Measure(FighterData author, FighterData bearer) => author[EFightProp.Hp];
}
