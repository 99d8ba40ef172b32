using static BattleDef;

/// <summary>Gives every fighter its bar, and takes all of them back when a bout ends. The bars place themselves.</summary>
public sealed partial class BattleFighterTopView : Component
{
    /// <summary>What was wished for fighters that had no bar yet.</summary>
    private readonly Dictionary<long, bool> InitHpList = [];

    private readonly Dictionary<FighterView, BattleFighterTopItem> dicShowHp = [];
    private BattleScene? heard;
    private bool bInit;

    public void Init()
    {
        if (bInit) return;
        heard = BattleManager.Inst.Scene;
        heard?.Hear(EBattleStateView.BoutEndWait, DisableAllHp);
        bInit = true;
    }

    /// <summary>Creates the bar, or refreshes it. One that could not be made can be asked for again.</summary>
    public void SetHpView(FighterView? f)
    {
        if (f == null) return;
        if (dicShowHp.TryGetValue(f, out var shown))
        {
            shown.OnHpUpdate();
            return;
        }
        if (f.BindBattleTarget is not { Uid: var uid }) return;
        FPoolManager.Instance.InstantiateObjectFromPool(BattleView.TopBarPath, bar => Take(f, uid, bar as Transform), BattleView.TopBarPool);
    }

    public void HideHp(FighterView f) => Switch(f, false);

    public void ShowHp(FighterView f) => Switch(f, true);

    /// <summary>The bars of the fallen only come to tell by which blow.</summary>
    public void ShowAllHP()
    {
        foreach (var (fighter, bar) in dicShowHp)
        {
            if (fighter.BindBattleTarget is { IsDie: false } || bar != null && bar.IsTelling) Switch(bar, true);
        }
    }

    public void HideAllHP()
    {
        foreach (var bar in dicShowHp.Values) Switch(bar, false);
    }

    /// <summary>The last blow of a battle has its number, too.</summary>
    public void TellTheRest()
    {
        foreach (var bar in dicShowHp.Values)
        {
            if (bar != null) bar.TellTheRest();
        }
    }

    public void DisableAllHp()
    {
        foreach (var bar in dicShowHp.Values) PutBack(bar);
        dicShowHp.Clear();
    }

    /// <summary>The bars of fighters who are no longer in the battle go with them.</summary>
    public void DropFormer()
    {
        foreach (var (fighter, bar) in dicShowHp.ToArray())
        {
            if (bar != null && bar.BindSceneObject is { } bound && ReferenceEquals(BattleManager.Inst.GetSceneObject(bound.Uid), fighter)) continue;
            PutBack(bar);
            dicShowHp.Remove(fighter);
        }
    }

    /// <summary>The panel shows another boss than before.</summary>
    public void RefreshBosses()
    {
        foreach (var bar in dicShowHp.Values)
        {
            if (bar != null) bar.RefreshLook();
        }
    }

    public void RefreshHP(FighterView f)
    {
        if (GetFighterTopItem(f) is { } bar) bar.OnHpUpdate();
    }

    /// <summary>A wish for a bar that does not exist yet waits for it.</summary>
    public void SetHideHpBarView(FighterView f, bool show)
    {
        if (GetFighterTopItem(f) is { } bar)
        {
            bar.SetRootShow(show);
            bar.StepUpdate();
        }
        else if (f.BindBattleTarget is { } fighter) InitHpList[fighter.Uid] = show;
    }

    public void ShowTag(FighterView? f) => GetFighterTopItem(f)?.ShowTag();

    public void HideTag(FighterView? f) => GetFighterTopItem(f)?.HideTag();

    public void ChangeTagLayer(FighterView? f, bool isChange) => GetFighterTopItem(f)?.ChangeTagLayer(isChange);

    public BattleFighterTopItem? GetFighterTopItem(FighterView? f) =>
        f is not null && dicShowHp.TryGetValue(f, out var bar) && bar != null ? bar : null;

    public int GetBuffCount(FighterView f) => GetFighterTopItem(f)?.GetBuffCount() ?? 0;

    public void HideAllTag()
    {
        foreach (var bar in dicShowHp.Values) bar.HideTag();
    }

    protected override void OnCreate() => Init();

    protected override void OnDestroy()
    {
        heard?.Unhear(EBattleStateView.BoutEndWait, DisableAllHp);
        dicShowHp.Clear();
        InitHpList.Clear();
    }

    private static void Switch(BattleFighterTopItem bar, bool isShown)
    {
        if (bar == null) return;
        bar.Node.Active = isShown;
        bar.StepUpdate();
    }

    private static void PutBack(BattleFighterTopItem? bar)
    {
        if (bar == null) return;
        bar.RemoveEvent(bar.BindSceneObject);
        if (FPoolManager.Instance is { } pools) pools.PutInPool(bar.Transform, BattleView.TopBarPool);
    }

    private void Switch(FighterView f, bool isShown)
    {
        if (GetFighterTopItem(f) is { } bar) Switch(bar, isShown);
    }

    private void Take(FighterView f, long uid, Transform? instance)
    {
        if (instance == null)
        {
            Log.Error("资源实例化失败： ", BattleView.TopBarPath);
            return;
        }
        if (this == null || f == null || f.BindBattleTarget is null || dicShowHp.ContainsKey(f))
        {
            instance.Node.Destroy();
            return;
        }
        var bar = instance.Node.GetOrAdd<BattleFighterTopItem>();
        instance.Show(true);
        bar.SetData(f, (UiRect)Transform);
        bar.Enabled = true;
        if (instance.Node.Get<Canvas>() is { } canvas) canvas.Enabled = true;
        bar.StepUpdate();
        dicShowHp[f] = bar;
        if (InitHpList.Remove(uid, out var isShown)) bar.SetRootShow(isShown);
        bar.OnHpUpdate();
    }
}
