using static BattleDef;

/// <summary>By the author's maximum.</summary>
public sealed class EffHpRecoverAUp : LimitedHealEffect
{
    protected override long Measure(FighterData author, FighterData bearer) => author[EFightProp.MaxHp];
}
