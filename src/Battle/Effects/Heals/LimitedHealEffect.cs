using static BattleDef;

/// <summary>Heals by hit points as they were when it began, up to a part of the author's attack.</summary>
public abstract class LimitedHealEffect : DirectHealEffect
{
    public double EffHpPercent;
    public double LimitPercent;
    private long healBase;

    protected sealed override double HealPercent => EffHpPercent;

    protected sealed override long HealBase => healBase;

    protected sealed override void TakeBeginValues(Fighter author, Fighter bearer) => healBase = Measure(author.Data, bearer.Data);

    protected sealed override long LimitHeal(long heal, int diff) =>
        Math.Min(heal, BattleScene.Round(Math.Max(0.0, AttackProps![(int)EFightProp.Atk]) * LimitPercent * diff)); // taken when it begins

    protected abstract long Measure(FighterData author, FighterData bearer);
}
