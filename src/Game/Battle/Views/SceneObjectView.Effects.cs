using static BattleDef;

// The books of the views that decorate the object: those of skills, and one root for each effect with further views as its
// children.
public partial class SceneObjectView
{
    /// <summary>The root view of each effect, by the effect's key.</summary>
    public readonly Dictionary<long, BaseEffectView> Effects = [];

    /// <summary>The views of what is being cast; all go with the next end of a skill.</summary>
    public readonly List<BaseEffectView> SkillViews = [];

    /// <summary>Live views of rows of which only one may be seen, the oldest first.</summary>
    public readonly Dictionary<long, List<BaseEffectView>> dicEffectView = [];

    /// <summary>How many views hold the figure frozen or as stone.</summary>
    public int FreezeStoneViewNum;

    private readonly List<long> EffectKeys = [];

    public bool IsFreezeStoneView => FreezeStoneViewNum > 0;

    public BaseEffectView? GetEffect(long sid) => Effects.GetValueOrDefault(sid);

    public void ClearAllEffect()
    {
        EffectKeys.Clear();
        EffectKeys.AddRange(Effects.Keys);
        foreach (var key in EffectKeys)
        {
            if (!Effects.Remove(key, out var view)) continue;
            FreezeStoneViewNum -= CountHolding(view);
            view.Remove();
        }
    }

    /// <summary>The first view of an effect becomes its root, the others the root's children.</summary>
    public void AddBaseEffectView(BaseEffect effect, long viewCfg, ref BaseEffectView? root)
    {
        if (MakeView(effect.AuthorUid, viewCfg, EffectsRoot, out var row) is not { } view) return;
        view.SetData(effect, this, row);
        root ??= Effects.GetValueOrDefault(effect.Sid);
        if (root != null) root.AddChild(view);
        else Effects[effect.Sid] = root = view;
        if (IsHolding(view)) FreezeStoneViewNum++;
    }

    public void RemoveBaseEffectView(long sid, BaseEffectView view)
    {
        Effects.Remove(sid);
        if (view.BaseCfg is not { } row) return;
        // before they go: who lets the figure move again looks at the rest
        FreezeStoneViewNum -= CountHolding(view);
        view.Remove();
        if (IsAnimated(row)) TryContinueAnim();
    }

    /// <summary>Lets the remaining effect that ends last decide how the fighter moves.</summary>
    public void TryContinueAnim()
    {
        BaseEffectView? last = null;
        var latest = double.NegativeInfinity;
        foreach (var root in Effects.Values)
        {
            Consider(root);
            foreach (var child in root.childs ?? []) Consider(child);
        }
        if (last?.BaseCfg is { } row) PlayAnim(row.AnimName);

        void Consider(BaseEffectView view)
        {
            if (view.BaseCfg is not { } cfg || !IsAnimated(cfg) || view.BattleTargetEffect is not { } effect) return;
            var end = (IsStacking(effect) ? effect.OverlayTime : effect.BeginTime) + effect.GetLastParameter(EffectLastType.TimeOver);
            if (end > latest) (last, latest) = (view, end);
        }
    }

    /// <summary>A view of a row that may be seen only once waits until the earlier ones are gone.</summary>
    public void AddDicEffectView(BaseEffectView view)
    {
        if (view.BaseCfg is not { IsUnique: true } row) return;
        if (dicEffectView.TryGetValue(row.id, out var group)) view.Node.Active = false;
        else dicEffectView[row.id] = group = [];
        group.Add(view);
    }

    public void RemoveDicEffectView(BaseEffectView view)
    {
        if (view.BaseCfg is not { IsUnique: true } row || !dicEffectView.TryGetValue(row.id, out var group)) return;
        group.Remove(view);
        if (group.Count == 0)
        {
            dicEffectView.Remove(row.id);
            return;
        }
        foreach (var other in group)
            if (other != null && other.Node.Active) return;
        if (group[0] != null) group[0].Node.Active = true;
    }

    /// <summary>Shows a summon's coming or going.</summary>
    public void OnSummonInOutShowView(long[]? viewCfgs)
    {
        if (BindBattleTarget is not { } fighter) return;
        foreach (var id in viewCfgs ?? [])
            if (MakeView(fighter.Uid, id, EffectsRoot, out var row) is { } view) view.SetData((BaseEffect?)null, this, row);
    }

    protected void OnSkillStart(CastStart start)
    {
        if (BindBattleTarget is not { } fighter) return;
        foreach (var id in start.ViewCfgs ?? [])
        {
            if (MakeView(fighter.Uid, id, EffectsRoot, out var row) is not { } view) continue;
            view.SetData(start.Cast.Data, this, row);
            SkillViews.Add(view);
        }
    }

    protected void OnSkillEnd()
    {
        foreach (var view in SkillViews)
            if (view != null) view.Remove();
        SkillViews.Clear();
    }

    protected void OnEffectBegin(BaseEffect effect)
    {
        if (effect.ViewCfgs is not { Length: > 0 }) return;
        if (effect.CoverType is not (EffectAdd.Alone or EffectAdd.Ignore) && Effects.TryGetValue(effect.Sid, out var old)) RemoveBaseEffectView(effect.Sid, old);
        AddViews(effect, isLess: false);
    }

    protected void OnEffectOverlayUpdate(BaseEffect effect) => ChangeStack(effect, isLess: false);

    protected void OnEffectValueDownOverlay(BaseEffect effect) => ChangeStack(effect, isLess: true);

    protected void OnEffectEnd(BaseEffect effect)
    {
        if (!Effects.TryGetValue(effect.Sid, out var root)) return;
        if (effect is EffFear && this is FighterView fighterView) fighterView.IsAnimPos = FighterView.FollowsFighter;
        if (!IsStacking(effect) || effect.OverlayCount <= 0)
        {
            RemoveBaseEffectView(effect.Sid, root);
            return;
        }
        if (effect.OverlayCount >= root.ChildCount + 1) return;
        if (root.childs is [.., var last] && IsHolding(last)) FreezeStoneViewNum--;
        root.RemoveTailChild();
    }

    protected void OnEffectHit(EffWall wall)
    {
        if (wall.Cfg.BlockViewCfg <= 0) return;
        foreach (var root in Effects.Values)
        {
            if (root == null || !ReferenceEquals(root.BattleTargetEffect, wall) || root.LoadObj == null) continue;
            if (MakeView(wall.AuthorUid, wall.Cfg.BlockViewCfg, root.LoadObj.Transform, out var row) is { } view) view.SetData(wall, this, row);
            return;
        }
    }

    protected void RemoveEffectViews()
    {
        dicEffectView.Clear();
        FreezeStoneViewNum = 0; // before they go: the last one lets the figure move again
        foreach (var view in (BaseEffectView[])[.. Effects.Values, .. SkillViews])
            if (view != null) view.Remove();
        Effects.Clear();
        SkillViews.Clear();
    }

    /// <summary>Null for a row that doesn't exist.</summary>
    private static BaseEffectView? MakeView(long uid, long viewCfg, Transform? parent, out base_effect_view_cfg row)
    {
        row = null!; // without a view nobody reads it
        if (viewCfg <= 0 || ConfigManager.Instance.GetConfigFromDic<base_effect_view_cfg>(viewCfg) is not { } found) return null;
        row = found;
        return (BaseEffectView)new Node($"{uid}>{viewCfg}", parent).Add(found.CreateEffect());
    }

    private void ChangeStack(BaseEffect effect, bool isLess)
    {
        if (effect.ViewCfgs is not { Length: > 0 }) return;
        if (effect.CoverType is not (EffectAdd.Alone or EffectAdd.Ignore) && Effects.TryGetValue(effect.Sid, out var root))
        {
            if (IsStacking(effect))
            {
                if (root is EffAtkDownView knockDown)
                {
                    knockDown.OverlaysEffect(effect);
                    return;
                }
                if (effect.OverlayCount >= effect.OverlayMax && effect.OverlayCount == effect.PrevOverlayCount) return;
            }
            RemoveBaseEffectView(effect.Sid, root);
        }
        AddViews(effect, isLess);
    }

    private void AddViews(BaseEffect effect, bool isLess)
    {
        BaseEffectView? root = null;
        foreach (var id in ViewRow(effect))
        {
            var row = ConfigManager.Instance.GetConfigFromDic<base_effect_view_cfg>(id);
            if (isLess && row is not { IgnoreOverlaysDown: false }) continue;
            // a hit that went past neither flashes nor sounds; what lasts is seen all the same
            if (effect is BaseDamageEffect { HasMissed: true } && row is { LastType: EffectViewLastType.Independent }) continue;
            AddBaseEffectView(effect, id, ref root);
        }
    }

    /// <summary>Each stack has its own row; beyond the last row the last one stays.</summary>
    internal static long[] ViewRow(BaseEffect effect)
    {
        var rows = effect.ViewCfgs!; // the callers have looked
        return rows[IsStacking(effect) ? Math.Clamp(effect.OverlayCount - 1, 0, rows.Length - 1) : 0];
    }

    private static bool IsStacking(BaseEffect effect) =>
        effect.CoverType is EffectAdd.Overlays or EffectAdd.Extend or EffectAdd.OverlaysAlone or EffectAdd.ExtendAlone;

    private static bool IsAnimated(base_effect_view_cfg row) => row.AnimName.Length > 0 || row.ViewType == BaseEffectViewDef.EffAtkDown;

    private static bool IsHolding(BaseEffectView view) => view.BaseCfg is { ViewType: BaseEffectViewDef.EffFreeze or BaseEffectViewDef.EffStone };

    private static int CountHolding(BaseEffectView view)
    {
        var count = IsHolding(view) ? 1 : 0;
        foreach (var child in view.childs ?? [])
            if (IsHolding(child)) count++;
        return count;
    }
}
