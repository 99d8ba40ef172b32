using static BattleDef;

public partial class BaseEffectView
{
    private const double ScaleUnit = 0.0001;

    public EEffectPos ReferencePoint;
    public Vector3 LookAtTargetPos;
    public double scale = 1;
    public Vector3 bornForward;

    /// <summary>After the fighter has got another figure.</summary>
    public virtual void OnTrans()
    {
        Attach();
        foreach (var child in childs ?? [])
            if (child != null) child.OnTrans();
    }

    protected void Place(SceneObjectView view)
    {
        var facing = view.RotateRoot;
        switch (ReferencePoint)
        {
            case EEffectPos.Wall:
                return;
            case EEffectPos.Target or EEffectPos.SceneFaceByTarget:
                Transform.LocalPosition = Vector3.Zero;
                if (Data is { } skill) Transform.Position = QVUtils.ToVector3U(skill.TargetPos);
                break;
            case EEffectPos.Center when !BaseCfg!.IsBind: // set by whoever binds
                Transform.LocalPosition = Transform.LocalEuler = Vector3.Zero;
                if (Target?.Scene?.Cfg is { } stage) Transform.Position = QVUtils.ToVector3U(stage.GetCenterPos());
                return;
            default:
                if (ReferencePoint == EEffectPos.Center || !BaseCfg!.IsBind) Detach(view);
                Transform.LocalPosition = Vector3.Zero;
                Transform.Position = view.Transform.Position;
                break;
        }
        if (facing != null) Transform.Rotation = facing.Rotation;
    }

    /// <summary>Without a point the view stays where it is.</summary>
    protected void Attach()
    {
        if (BaseCfg is not { EffNodeSelf.Length: > 0 } row || FindPoint(row.EffNodeSelf) is not { } point || point == null) return;
        if (row.NotFollowBone) Transform.Position = point.Position;
        else Transform.SetParent(point, keepWorld: false);
    }

    protected void Rescale()
    {
        if (BaseCfg is not { } row) return;
        var range = row.FollowScaleRange && Data is { } skill ? skill.ScaleRange : 1;
        scale = row.FollowModelScale ? FindModelScale() : 1;
        var parent = Transform.Parent;
        var isAtPoint = parent != BattleManager.Inst.EffectRoot.Transform && (ViewTarget == null || parent != ViewTarget.EffectsRoot);
        if (isAtPoint) scale *= range;
        else if (Target is { } fighter) scale *= BattleTargetEffect is EffMissle { Cfg.IgnoreGlobalScale: true } && row.ViewType == BaseEffectViewDef.EffMissle
            ? range : fighter.GlobalScale * range;
        Transform.LocalScale = new((float)scale);
    }

    private Transform? FindPoint(string name) =>
        ReferencePoint == EEffectPos.Wall ? Transform.Parent?.Find(name) : TargetView != null ? TargetView.Find(name) : null;

    private void Detach(SceneObjectView view)
    {
        if (view is FighterView fighterView) fighterView.OnUpdateTransf();
        Transform.SetParent(BattleManager.Inst.EffectRoot.Transform, keepWorld: false);
    }

    private void FindLookAtPoint()
    {
        if (BaseCfg is not { FacePoint: true } || Target is null || Data is not { } skill) return;
        if (skill.lstVirtualFighter is [var chosen, ..]) LookAtTargetPos = QVUtils.ToVector3U(chosen.Trans.Pos);
        else if (skill.lstBeginPositionFighter is [var stored, ..]) LookAtTargetPos = QVUtils.ToVector3U(stored.Trans.Pos);
    }

    private void Face(BaseEffect? battleTarget)
    {
        var author = battleTarget is null ? null : World?.GetSceneObject(battleTarget.AuthorUid);
        switch (BaseCfg!.AutoRot) // set by whoever binds
        {
            case BaseEffectRot.NoRot:
                bornForward = Vector3.UnitZ;
                break;
            case BaseEffectRot.TeamDirection when author is not null && World?.Cfg is { } stage:
                bornForward = QVUtils.ToVector3U(stage.GetTeamDir(author.TeamType, 0));
                break;
            case BaseEffectRot.AttackerToDefender when author is not null && Target is { } fighter:
                bornForward = QVUtils.ToVector3U(fighter.Trans.Pos - author.Trans.Pos);
                break;
            default:
                return;
        }
        Transform.Forward = bornForward;
    }

    private double FindModelScale() =>
        Target?.Data is { Cfg: { } monster } && ConfigManager.Instance.GetConfigFromDic<monster_base_cfg>(monster.MonsterID) is { } row ? row.ModelScale * ScaleUnit : 1;
}
