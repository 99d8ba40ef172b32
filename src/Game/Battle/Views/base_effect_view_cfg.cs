/// <summary>How one effect or skill is shown.</summary>
public sealed class base_effect_view_cfg : Config
{
    public Type CreateEffect() => typeof(BaseEffectView);
}
