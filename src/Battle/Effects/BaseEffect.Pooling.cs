public abstract partial class BaseEffect
{
    private EffectFields? fields;

    private EffectFields Fields => fields ??= EffectFields.Of(GetType());

    /// <summary>Called when the pool hands the effect out: it then equals a new one, whatever fought with it before.</summary>
    protected virtual void ResetFields() => Fields.Restore(this);
}
