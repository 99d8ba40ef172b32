using static BattleDef;

// Effects of a whole side, one view for each.
public sealed partial class NormalBattleView
{
    public readonly Dictionary<long, BaseEffectView> AttackEffects = [], DefendEffects = [];

    private static void RemoveAll(Dictionary<long, BaseEffectView> views)
    {
        foreach (var key in views.Keys.ToArray()) Remove(views, key);
    }

    private static void Remove(Dictionary<long, BaseEffectView> views, long key)
    {
        if (views.Remove(key, out var view) && view != null) view.Remove();
    }

    private void OnEffectBegin(BaseEffect effect)
    {
        if (effect is not { ViewCfgs.Length: > 0, BindSceneObject: { } owner }) return;
        var views = owner.TeamType == ETeamType.Attacker ? AttackEffects : DefendEffects;
        if (effect.CoverType is not (EffectAdd.Alone or EffectAdd.Ignore)) Remove(views, effect.Sid);
        foreach (var id in SceneObjectView.ViewRow(effect))
        {
            // the first view of an effect stays its only one
            if (id <= 0 || views.ContainsKey(effect.Sid) || ConfigManager.Instance.GetConfigFromDic<base_effect_view_cfg>(id) is not { } row) continue;
            var node = new Node($"{effect.Sid}>{id}", BattleManager.Inst.Transform);
            if (Scene?.Cfg is { } stage) node.Transform.Position = QVUtils.ToVector3U(stage.GetTeamFightPos(owner.TeamType));
            var view = (BaseEffectView)node.Add(row.CreateEffect());
            views[effect.Sid] = view;
            view.SetData(effect, null, row);
        }
    }

    private void OnEffectEnd(BaseEffect effect)
    {
        var isAttacker = effect.BindSceneObject is { TeamType: ETeamType.Attacker } && AttackEffects.ContainsKey(effect.Sid);
        Remove(isAttacker ? AttackEffects : DefendEffects, effect.Sid);
    }
}
