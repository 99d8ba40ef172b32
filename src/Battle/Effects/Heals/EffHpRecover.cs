using static BattleDef;

/// <summary>Heals by the author's attack.</summary>
public sealed class EffHpRecover : DirectHealEffect
{
    public double EffHpPercent;

    protected override double HealPercent => EffHpPercent;

    protected override long HealBase => AttackProps![(int)EFightProp.Atk]; // taken when it begins
}
