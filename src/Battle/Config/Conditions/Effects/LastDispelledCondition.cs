/// <summary>Asks about the last effect that a fighter was freed from.</summary>
public abstract class LastDispelledCondition(battle_trigger_condition_cfg row) : EffectCondition(row, 2)
{
    protected override bool IsMet(Fighter f, in CheckContext context)
    {
        var effect = EffectFacts.LastDispelled(f);
        return IsAuthorWanted(effect, context) && Matches(effect);
    }

    protected abstract bool Matches(in EffectFacts effect);
}
