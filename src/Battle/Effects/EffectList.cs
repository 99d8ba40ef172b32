/// <summary>
/// A list of effects on loan from the battle's pool. It keeps the use number beside each entry, so that a walk can pass
/// over effects that have ended since they were listed.
/// </summary>
public sealed class EffectList : IObjectPool, IDisposable
{
    private readonly List<EffectRef> entries = new(20);

    public int Count => entries.Count;

    public BaseEffect this[int index] => entries[index].Effect!; // only effects are ever added

    public bool IsLive(int index) => entries[index].IsLive;

    /// <summary>Consumes one use of the effect, unless it has ended.</summary>
    public void MinusTriggerCount(int index) => entries[index].MinusTriggerCount();

    /// <summary>Stable; makes every comparison.</summary>
    public void Sort(Comparison<BaseEffect> comparison)
    {
        for (var i = 1; i < entries.Count; i++)
        {
            for (var a = i; a > 0; a--)
            {
                if (comparison(this[a], this[a - 1]) < 0) (entries[a], entries[a - 1]) = (entries[a - 1], entries[a]);
            }
        }
    }

    public void Add(BaseEffect effect) => entries.Add(new EffectRef(effect));

    public void AddRange(List<BaseEffect> effects)
    {
        for (var i = 0; i < effects.Count; i++) Add(effects[i]);
    }

    public bool Remove(BaseEffect effect)
    {
        var index = IndexOf(effect);
        if (index >= 0) entries.RemoveAt(index);
        return index >= 0;
    }

    public bool Contains(BaseEffect effect) => IndexOf(effect) >= 0;

    /// <summary>Whether the effect was added in its present use.</summary>
    public bool ContainsUse(BaseEffect effect) => entries.Contains(new EffectRef(effect));

    public void Clear() => entries.Clear();

    public BaseEffect[] ToArray()
    {
        var effects = new BaseEffect[entries.Count];
        for (var i = 0; i < effects.Length; i++) effects[i] = this[i];
        return effects;
    }

    public void OnAwake() => entries.Clear();

    public void Dispose() => entries.Clear();

    private int IndexOf(BaseEffect effect)
    {
        for (var i = 0; i < entries.Count; i++)
        {
            if (ReferenceEquals(entries[i].Effect, effect)) return i;
        }
        return -1;
    }
}
