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
        Release(mark);
    }

    /// <summary>Takes back the marks of fighters who are no longer in the battle.</summary>
    public void DropFormer()
    {
        foreach (var (fighter, mark) in dicShowFoot.ToArray())
        {
            if (mark != null && mark.BindSceneObject is { } bound && ReferenceEquals(BattleManager.Inst.GetSceneObject(bound.Uid), fighter)) continue;
            dicShowFoot.Remove(fighter);
            if (mark != null) Release(mark);
        }
    }

    protected override void OnCreate() => Init();

    /// <summary>It waits here, as the fighters' root may go before it is used again.</summary>
    private void Release(BattleFighterFootItem mark)
    {
        mark.Node.Active = false;
        mark.Transform.SetParent(Transform, keepWorld: false);
        pool?.Release(mark.Transform);
    }

    protected override void OnDestroy()
    {
        dicShowFoot.Clear();
        pool = null;
    }
}
