/// <summary>Shows one effect on a fighter.</summary>
public class BaseEffectView : Component
{
    public virtual void SetData(SkillData? data, SceneObjectView? viewTarget, base_effect_view_cfg cfg) { }

    public virtual void SetData(BaseEffect? battleTarget, SceneObjectView? viewTarget, base_effect_view_cfg cfg) { }

    /// <summary>Takes over the pause and the still frame of the battle.</summary>
    public void RefreshPauseView() { }
}
