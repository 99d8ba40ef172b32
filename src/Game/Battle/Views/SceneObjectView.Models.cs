using static BattleDef;

// The object's figure, and the one that it can turn into. Both hang below the facing; only one of them is seen.
public partial class SceneObjectView
{
    /// <summary>The figure, once it is there.</summary>
    public Node? Loaded;

    /// <summary>The transformed figure, if there is one.</summary>
    public Node? TransLoaded;

    public bool bTrans;

    /// <summary>The animation waits for the transformed figure.</summary>
    public bool IsTransBindAni;

    /// <summary>Shows the figure of the present state.</summary>
    public virtual void TransModel()
    {
        bTrans = BindBattleTarget is { } fighter && fighter.HasState(EFightState.Trans);
        Show(Loaded, !bTrans);
        Show(TransLoaded, bTrans);
        foreach (var view in Effects.Values)
            if (view != null) view.OnTrans();
    }

    protected virtual void OnLoadAssetComplete() => CommonEffect.Instance.CacheRoleSharedMaterials(Loaded);

    /// <summary>Ready to be used by the next one.</summary>
    protected static void ResetParts(Node model)
    {
        model.GetAll(Parts, Reach.AllBelow);
        foreach (var part in Parts) part.CastsShadows = part.Enabled = true;
        Parts.Clear();
        if (model.Get<HealthScale>() is { } scale) scale.Health = 1;
    }

    protected static void StopShadows(Node model)
    {
        model.GetAll(Parts, Reach.AllBelow);
        foreach (var part in Parts) part.CastsShadows = false;
        Parts.Clear();
    }

    private void LoadAsset(string path, Transform? handedOver, string transPath)
    {
        var combiner = new AsyncCombiner();
        combiner.AddCompletionCall(OnLoadAssetComplete);
        var transHandle = combiner.CreateAsyncHandle();
        if (handedOver != null)
        {
            handedOver.SetParent(RotateRoot, keepWorld: false);
            Loaded = handedOver.Node;
            Settle(handedOver);
        }
        else
        {
            var handle = combiner.CreateAsyncHandle();
            BattleManager.Inst.GetBattleRole(path, PoolName, RotateRoot!, model => TakeModel(model, handle)); // made by Bind
        }
        if (transPath.Length == 0) transHandle.Finish();
        else LoadTransAsset(transPath, transHandle);
        combiner.RefreshAsyncHandles();
    }

    private void TakeModel(Transform? model, AsyncCombiner.AsyncHandle handle)
    {
        if (model == null) return;
        if (RotateRoot == null)
        {
            model.Node.Destroy();
            return;
        }
        Loaded = model.Node;
        if (BindBattleTarget is { } fighter) BattleManager.Inst.BattleCommonEff?.OnFighterModelLoaded(Loaded, fighter.Uid);
        Settle(model);
        handle.Finish();
    }

    private void LoadTransAsset(string path, AsyncCombiner.AsyncHandle handle) => FPoolManager.Instance.LoadObjectFromPool(path, RotateRoot, (_, model) =>
    {
        if (model == null) return;
        if (RotateRoot == null)
        {
            model.Node.Destroy();
            return;
        }
        TransLoaded = model.Node;
        CommonEffect.Instance.CacheRoleSharedMaterials(TransLoaded);
        if (Loaded != null) TransModel();
        else Show(TransLoaded, false); // until the own figure is there too
        if (IsTransBindAni)
        {
            IsTransBindAni = false;
            RebindAni(TransLoaded);
        }
        model.LocalRotation = Quaternion.Identity;
        model.LocalScale = new(ModelSize);
        handle.Finish();
    }, PoolName);

    private float ModelSize => (float)(BindBattleTarget?.GlobalScale ?? 1);

    private void Settle(Transform model)
    {
        model.LocalScale = new(ModelSize);
        model.LocalPosition = Vector3.Zero;
        model.LocalRotation = Quaternion.Identity;
    }

    private Node? PutModelInPool(Node? model)
    {
        if (model == null) return null;
        ResetParts(model);
        FPoolManager.Instance.PutInPool(model, PoolName, true);
        return null;
    }

    /// <summary>Only the drawing stops: what hangs on the figure stays alive.</summary>
    private static void Show(Node? model, bool isShown)
    {
        if (model == null) return;
        model.GetAll(Parts, Reach.AllBelow);
        foreach (var part in Parts) part.Enabled = isShown;
        Parts.Clear();
    }

    /// <summary>The end of a battle ends all effects; who falls just then keeps the shape that he has.</summary>
    protected void OnSkillChange(object[] args)
    {
        if (args is [EffGiveSkillid, ..] or [-1, ..] || BindBattleTarget is { IsDie: true, Scene.Battle.BattleOver: true }) return;
        TransModel();
    }
}
