/// <summary>Asks about the last effect that a fighter has received.</summary>
public abstract class LastAddedCondition(battle_trigger_condition_cfg row) : EffectCondition(row, 2)
{
    protected override bool IsMet(Fighter f, in CheckContext context)
    {
        var effect = EffectFacts.LastAdded(f, context.Added);
        return IsAuthorWanted(effect, context) && Matches(effect);
    }

    protected abstract bool Matches(in EffectFacts effect);
}
