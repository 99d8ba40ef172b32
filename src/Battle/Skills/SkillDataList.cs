/// <summary>A list of skills on loan from the battle's pool.</summary>
public sealed class SkillDataList : IObjectPool, IDisposable
{
    public readonly List<SkillData> lst = [];

    public int Count => lst.Count;

    public SkillData this[int index]
    {
        get => lst[index];
        set => lst[index] = value;
    }

    public void Add(SkillData skill) => lst.Add(skill);

    public void AddRange(IEnumerable<SkillData> skills) => lst.AddRange(skills);

    public bool Remove(SkillData skill) => lst.Remove(skill);

    public bool Contains(SkillData skill) => lst.Contains(skill);

    /// <summary>
    /// A copy, so the list may change while the array is walked.
    /// </summary>
    public SkillData[] ToArray() => lst.ToArray();

    public void Clear() => lst.Clear();

    /// <summary>
    /// Emptied on waking as well as in Dispose, so no skill carries over to the next user; the
    /// skills themselves aren't disposed.
    /// </summary>
    public void OnAwake() => lst.Clear();

    public void Dispose() => lst.Clear();
}
