/// <summary>The records of an effect's replaced stacks, newest last; on loan from the battle's pool.</summary>
public sealed class EffectTemporaryDataList : IObjectPool, IDisposable
{
    public readonly List<EffectTemporaryData> lst = [];

    public int Count => lst.Count;

    public EffectTemporaryData this[int index] => lst[index];

    public void Add(EffectTemporaryData data) => lst.Add(data);

    public bool Remove(EffectTemporaryData data) => lst.Remove(data);

    public void Clear() => lst.Clear();

    public void OnAwake() => lst.Clear();

    public void Dispose() => lst.Clear();
}
