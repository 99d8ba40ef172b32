/// <summary>The effects that end with another one; on loan from the battle's pool.</summary>
public sealed class BindList : IObjectPool, IDisposable
{
    public readonly List<BindEffect> lst = [];

    public void OnAwake() => lst.Clear();

    public void Dispose() => lst.Clear();
}
