using static BattleDef;

/// <summary>Ties a fighter to the next one who carries the same effect of the same author; together they form a ring.</summary>
public sealed class EffectConnectView : EffLineView
{
    public long Sid, AuthorUid, BindFighterUid;
    public EffConnectViewData effConnectViewData = new();

    private List<EffectConnectView>? Ring =>
        BattleManager.IsBattleRun && BattleManager.Inst.ConnectView.GetValueOrDefault(AuthorUid) is { } rings ? rings.GetValueOrDefault(Sid) : null;

    public override void SetData(BaseEffect? battleTarget, SceneObjectView? viewTarget, base_effect_view_cfg cfg)
    {
        effConnectViewData = new();
        if (battleTarget is not null) Join(battleTarget);
        base.SetData(battleTarget, viewTarget, cfg);
    }

    public override void OnLoadResComplete(Node? obj)
    {
        base.OnLoadResComplete(obj);
        Show(false);
        Draw();
    }

    public override void Clear()
    {
        Part();
        base.Clear();
    }

    /// <summary>Who is next and can be tied: the starting fighter itself when there is nobody else, null when the ring is broken.</summary>
    public Fighter? GetNextCanConnectFighter(long nextFighterUid, long startFighterUid)
    {
        var ring = Ring;
        for (var steps = ring?.Count ?? 0; steps >= 0; steps--)
        {
            if (World?.GetSceneObject(nextFighterUid) is not Fighter next) return null;
            if (!next.IsDie && !next.HasState(EFightState.Disappear, EFightState.CannotBeSelected)) return next;
            if (Find(ring, nextFighterUid) is not { } member) return null;
            nextFighterUid = member.effConnectViewData.nextFighterUid;
            if (nextFighterUid == startFighterUid) return World.GetSceneObject(startFighterUid) as Fighter;
        }
        return null;
    }

    protected override void Begin(base_effect_view_cfg row, string path)
    {
        if (row.EffNodeEnemy.Length > 0 && fighterView is { } view)
        {
            ParentNodeOff = view.Find(row.EffNodeEnemy);
            Anchor(view, ParentNodeOff);
            Transform.LocalScale = Vector3.One;
            if (ParentNodeOff != null) Transform.Position = ParentNodeOff.Position;
        }
        Load(path);
    }

    protected override void OnLateUpdate() => Draw();

    private static EffectConnectView? Find(List<EffectConnectView>? ring, long uid)
    {
        foreach (var member in ring ?? [])
            if (member.BindFighterUid == uid) return member;
        return null;
    }

    private void Join(BaseEffect shown)
    {
        (Sid, AuthorUid, BindFighterUid) = (shown.Sid, shown.AuthorUid, shown.BindSceneObject.Uid);
        var all = BattleManager.Inst.ConnectView;
        if (!all.TryGetValue(AuthorUid, out var rings)) all[AuthorUid] = rings = [];
        if (!rings.TryGetValue(Sid, out var ring)) rings[Sid] = ring = [];
        if (ring is [var first, ..])
        {
            var last = ring[^1];
            (effConnectViewData.lastFighterUid, last.effConnectViewData.nextFighterUid) = (last.BindFighterUid, BindFighterUid);
            (effConnectViewData.nextFighterUid, first.effConnectViewData.lastFighterUid) = (first.BindFighterUid, BindFighterUid);
        }
        ring.Add(this);
    }

    private void Part()
    {
        if (Ring is not { } ring || !ring.Remove(this)) return;
        if (ring.Count == 0)
        {
            BattleManager.Inst.ConnectView[AuthorUid].Remove(Sid);
            return;
        }
        var after = Find(ring, effConnectViewData.nextFighterUid);
        var before = Find(ring, effConnectViewData.lastFighterUid);
        if (after is not null) after.effConnectViewData.lastFighterUid = ring.Count == 1 ? 0 : before?.BindFighterUid ?? 0;
        if (before is not null) before.effConnectViewData.nextFighterUid = ring.Count == 1 ? 0 : after?.BindFighterUid ?? 0;
    }

    private void Draw()
    {
        if (IsGone || LoadObj == null || BaseCfg is not { } row) return;
        if (ParentNodeOff != null && fighterView is { } own && own.CamPosTarget != null && own.Find(row.EffNodeEnemy) is { } start && start != null) Transform.Position = start.Position;
        if (fighterView is not { IsDisappear: false, BindBattleTarget: { IsDie: false } fighter }
            || GetNextCanConnectFighter(effConnectViewData.nextFighterUid, BindFighterUid) is not { } next || ReferenceEquals(next, fighter) || IsDrawnByOther(next))
        {
            Show(false);
            return;
        }
        Show(true);
        EffNodeEnemy = BattleManager.Inst.GetSceneObject(next.Uid) is { } view && view != null ? view.Find(row.EffNodeEnemy) : null;
        if (EffNodeEnemy != null) Stretch(Transform, EffNodeEnemy.Position);
    }

    /// <summary>Two who point at each other need one line.</summary>
    private bool IsDrawnByOther(Fighter next) => Find(Ring, next.Uid) is { effConnectViewData: { isShow: true } entry }
        && GetNextCanConnectFighter(entry.nextFighterUid, next.Uid)?.Uid == BindFighterUid;

    private void Show(bool isShown)
    {
        if (LoadObj != null && LoadObj.Active != isShown) LoadObj.Active = isShown;
        effConnectViewData.isShow = isShown;
    }
}
