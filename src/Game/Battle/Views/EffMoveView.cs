using static BattleDef;

/// <summary>Carries the figure through the air while an effect blows the fighter away.</summary>
public sealed class EffMoveView : BaseEffectView
{
    private const float ShadowHeight = 0.01f;

    private FighterView? fighterView;
    private bool UpdateEffBlowFly;

    public override void SetData(BaseEffect? battleTarget, SceneObjectView? viewTarget, base_effect_view_cfg cfg)
    {
        base.SetData(battleTarget, viewTarget, cfg);
        fighterView = viewTarget as FighterView;
        if (fighterView == null) return;
        fighterView.IsAnimPos = FighterView.FollowsNothing;
        if (battleTarget is null) Log.Warning("[EffMoveView] on setdata, battleTarget is null.");
        else UpdateEffBlowFly = battleTarget is EffBlowFly { SkillEffectType: ESkillEffectType.EffBlowFly };
    }

    public void SetPosY(FighterView view, float newPosY)
    {
        Lift(view.Loaded, newPosY);
        Lift(view.TransLoaded, newPosY);
        if (view.Point_Fake_Shadow != null) view.Point_Fake_Shadow.Position = view.Point_Fake_Shadow.Position with { Y = ShadowHeight };
    }

    public void SetPosXZ(FighterView view, float newPosX, float newPosZ) => view.Pos = new(newPosX, view.Pos.Y, newPosZ);

    public override void Remove()
    {
        base.Remove();
        if (fighterView is not { } view || view == null) return;
        if (UpdateEffBlowFly) SetPosY(view, 0);
        if (view.BindBattleTarget?.Enemy is { Trans: { } enemy } && view.RotateRoot != null) view.RotateRoot.LookAt(QVUtils.ToVector3U(enemy.Pos));
        view.IsAnimPos = view.Effects.Values.Count(static other => other is EffMoveView) > 1 ? FighterView.FollowsNothing : FighterView.FollowsFighter;
        fighterView = null;
    }

    protected override void OnUpdate()
    {
        if (IsDisposed || !UpdateEffBlowFly || fighterView is not { BindBattleTarget: { PauseAIStill: false, Trans.Pos: var place } } view) return;
        SetPosY(view, (float)place.y);
        SetPosXZ(view, (float)place.x, (float)place.z);
    }

    private static void Lift(Node? model, float height)
    {
        if (model != null) model.Transform.LocalPosition = model.Transform.LocalPosition with { Y = height };
    }
}
