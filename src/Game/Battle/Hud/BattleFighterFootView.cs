/// <summary>Marks under the fighters. They are copies of the layer's first child, and are used again.</summary>
public sealed partial class BattleFighterFootView : Component
{
    private readonly Dictionary<FighterView, BattleFighterFootItem> dicShowFoot = [];
    private ObjectPool<Transform>? pool;
    private Transform? mFootItem;
    private bool bInit;

    public void Init()
    {
        if (bInit || Transform.ChildCount == 0) return;
        mFootItem = Transform.Child(0);
        pool = new(() => mFootItem.Node.Clone(Transform).Transform);
        bInit = true;
    }

    /// <summary>Creates the mark, or refreshes it.</summary>
    public void SetFootView(FighterView f)
    {
        if (pool is null) return;
        if (!dicShowFoot.TryGetValue(f, out var mark))
        {
            mark = pool.Get().Node.GetOrAdd<BattleFighterFootItem>();
            mark.SetData(f, (UiRect)Transform);
            dicShowFoot.Add(f, mark);
        }
        mark.OnLxyUpdate();
    }

    public void HideFoot(FighterView f)
    {
        if (!dicShowFoot.Remove(f, out var mark) || mark == null) return;
        mark.OnLxyUpdate();
        pool?.Release(mark.Transform);
    }

    protected override void OnCreate() => Init();

    protected override void OnDestroy()
    {
        dicShowFoot.Clear();
        pool = null;
    }
}
