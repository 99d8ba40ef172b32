using static BattleDef;

/// <summary>Plays an animation of the fighter.</summary>
public sealed class EffAnimPlayView : BaseEffectView
{
    public override void SetData(BaseEffect? battleTarget, SceneObjectView? viewTarget, base_effect_view_cfg cfg)
    {
        base.SetData(battleTarget, viewTarget, cfg);
        if (cfg.AnimName.Length == 0 && viewTarget != null && viewTarget.BindBattleTarget is { Data: { } data } && data[EFightProp.Hp] > 0)
            Log.Error($"[PlayAnimEffectView] base_effect_view_cfg:{cfg.id} SetData is nil animName");
    }
}
