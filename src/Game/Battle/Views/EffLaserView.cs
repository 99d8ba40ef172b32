/// <summary>A beam between the fighter and who has caused the effect.</summary>
public sealed class EffLaserView : EffLineView
{
    /// <summary>The other end.</summary>
    private FighterView? Defender;

    public override void OnLoadResComplete(Node? obj)
    {
        base.OnLoadResComplete(obj);
        if (IsGone && LoadObj != null) LoadObj.Active = false; // it came too late to know its end
        if (obj == null || IsGone || BaseCfg is not { EffNodeEnemy.Length: > 0 } row || BattleTargetEffect is not { } shown) return;
        Defender = BattleManager.Inst.GetSceneObject(shown.AuthorUid) as FighterView;
        if (Defender == null) return;
        EffNodeEnemy = Defender.Find(row.EffNodeEnemy);
        if (row.EffTurn)
        {
            (ParentNodeOff, EffNodeEnemy) = (EffNodeEnemy, ParentNodeOff);
            if (ParentNodeOff != null) Anchor(Defender, ParentNodeOff);
        }
        // an effect may be over before the next frame; its beam lingers as it stands now
        if (fighterView is { } view) Draw(row.EffTurn ? Defender : view);
    }

    protected override void Begin(base_effect_view_cfg row, string path)
    {
        if (row.EffNodeSelf.Length > 0 && fighterView is { } view)
        {
            ParentNodeOff = view.Find(row.EffNodeSelf);
            Anchor(view, ParentNodeOff);
        }
        Load(path);
    }

    protected override void Leave(base_effect_view_cfg row) => DetachIndependent(row);

    protected override void OnUpdate()
    {
        if (IsGone || LoadObj == null || fighterView is not { } view || BaseCfg is not { } row) return;
        if (!IsThere(view) || Defender is not { } other || !IsThere(other))
        {
            LoadObj.Active = false;
            return;
        }
        Draw(row.EffTurn ? other : view);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        Defender = null;
    }

    private void Draw(FighterView start)
    {
        StayAtStart(start);
        if (EffNodeEnemy != null) Stretch(Transform, EffNodeEnemy.Position);
    }

    private static bool IsThere(FighterView view) => view != null && !view.IsDisappear && view.BindBattleTarget is { IsDie: false };
}
