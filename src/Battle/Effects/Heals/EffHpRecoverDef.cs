using static BattleDef;

/// <summary>Heals by the author's defence.</summary>
public sealed class EffHpRecoverDef : DirectHealEffect
{
    public double EffHpPercent;

    protected override double HealPercent => EffHpPercent;

    protected override long HealBase => AttackProps![(int)EFightProp.Def]; // taken when it begins
}
