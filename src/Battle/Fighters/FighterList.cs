/// <summary>A list of fighters on loan from the battle's pool.</summary>
public sealed class FighterList : IObjectPool
{
    /// <summary>
    /// Public so that the search for an enemy on the field can sort it in place.
    /// </summary>
    public readonly List<Fighter> lst = [];

    public int Count => lst.Count;

    public Fighter this[int index]
    {
        get => lst[index];
        set => lst[index] = value;
    }

    public void Add(Fighter f) => lst.Add(f);

    public void AddRange(IEnumerable<Fighter> collection) => lst.AddRange(collection);

    /// <summary>
    /// Takes out only the first occurrence, and Add does not stop duplicates.
    /// </summary>
    public bool Remove(Fighter f) => lst.Remove(f);

    public bool Contains(Fighter f) => lst.Contains(f);

    public Fighter[] ToArray() => lst.ToArray();

    public void Clear() => lst.Clear();

    public void OnAwake() => lst.Clear();

    /// <summary>
    /// Lets go of the fighters but keeps the list's capacity for reuse.
    /// </summary>
    public void Dispose() => lst.Clear();
}
