using System.Diagnostics.CodeAnalysis;

/// <summary>
/// Remembers an effect together with the use it was in. The pool hands an ended effect out again at once, so whoever
/// calls out while holding an effect asks afterwards whether it is still the same one.
/// </summary>
public readonly record struct EffectRef(BaseEffect? Effect, int UseNumber)
{
    public EffectRef(BaseEffect? effect) : this(effect, effect?.UseNumber ?? 0) { }

    [MemberNotNullWhen(true, nameof(Effect))]
    public bool IsLive => Effect != null && Effect.UseNumber == UseNumber;

    /// <summary>Consumes one use, unless the effect has ended.</summary>
    public void MinusTriggerCount()
    {
        if (IsLive) Effect.MinusTriggerCount();
    }
}
