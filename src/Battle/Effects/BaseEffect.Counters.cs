using static BattleDef;

// A modifier raises a counter on its bearer, so that a hit or a heal tells at one look that there is none.
public abstract partial class BaseEffect
{
    private MinusTriggerEffectState? raised;

    protected void Raise(MinusTriggerEffectState state)
    {
        BindSceneObject.AddMinusTriggerState(state);
        raised = state;
    }

    /// <summary>Takes back what <see cref="Raise"/> did; nothing for an effect that has never begun.</summary>
    protected void Lower()
    {
        if (raised is { } state) BindSceneObject.RemoveMinusTriggerState(state);
        raised = null;
    }
}
