/// <summary>
/// What the views of lines have in common. The assets of lines are one unit long; they stand at a fighter without turning with
/// it and are stretched to their end.
/// </summary>
public abstract class EffLineView : BaseEffectView
{
    /// <summary>Where the line begins.</summary>
    protected Transform? ParentNodeOff;

    /// <summary>Where it ends.</summary>
    protected Transform? EffNodeEnemy;

    protected FighterView? fighterView;

    public override void SetData(BaseEffect? battleTarget, SceneObjectView? viewTarget, base_effect_view_cfg cfg)
    {
        fighterView = viewTarget as FighterView;
        base.SetData(battleTarget, viewTarget, cfg);
    }

    public sealed override void OnBegin()
    {
        if (IsGone || BaseCfg is not { } row) return;
        if (FindPath() is { Length: > 0 } path) Begin(row, path);
        if (row.Sound > 0) BattleManager.Inst.PlayLuaSound(row.Sound, 1);
        PlayOnFighter(row);
        Leave(row);
        ShowTip(row);
    }

    /// <summary>It hangs on the fighter, whose figures stretch when they breathe.</summary>
    public sealed override void OnTrans() { }

    protected abstract void Begin(base_effect_view_cfg row, string path);

    protected virtual void Leave(base_effect_view_cfg row) { }

    /// <summary>Out of the pool that takes the line back. Out of another one it would be a new line each time.</summary>
    protected void Load(string path) =>
        FPoolManager.Instance.LoadObjectFromPool(path, Transform, (_, instance) => OnLoadResComplete(NodeOf(instance)), PoolName);

    /// <summary>Lets the node follow a fighter from the height of one of its points.</summary>
    protected void Anchor(FighterView view, Transform? point)
    {
        if (view.CamPosTarget is not { } anchor || anchor == null) return;
        Transform.SetParent(anchor, keepWorld: false);
        if (point != null) Transform.LocalPosition = new(0, point.Position.Y - anchor.Position.Y, 0);
    }

    protected void StayAtStart(FighterView? view)
    {
        if (ParentNodeOff != null && view != null && view.CamPosTarget is { } anchor && anchor != null) Transform.LocalPosition = ParentNodeOff.Position - anchor.Position;
    }

    protected static void Stretch(Transform line, Vector3 end)
    {
        line.LookAt(end);
        var length = Vector3.Distance(line.Position, end);
        if (length > 0) line.LocalScale = new(1, 1, length);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        (ParentNodeOff, EffNodeEnemy, fighterView) = (null, null, null);
    }
}
