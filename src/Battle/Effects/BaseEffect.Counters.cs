using static BattleDef;

// A modifier raises a counter on its bearer, so that a hit or a heal tells at one look that there is none.
public abstract partial class BaseEffect
{
    private MinusTriggerEffectState? _raised;

    protected void Raise(MinusTriggerEffectState state)
    {
        BindSceneObject.AddMinusTriggerState(state);
        _raised = state;
    }

    /// <summary>Takes back what <see cref="Raise"/> did; nothing for an effect that has never begun.</summary>
    protected void Lower()
    {
        if (_raised is { } state)
            BindSceneObject.RemoveMinusTriggerState(state);
        _raised = null;
    }
}
