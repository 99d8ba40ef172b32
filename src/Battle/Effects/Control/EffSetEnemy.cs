public sealed class EffSetEnemyCfg(battle_effect_cfg row) : EffectCfg<EffSetEnemy>(row);

/// <summary>Points the bearer at what the skill has aimed at.</summary>
public sealed class EffSetEnemy : BaseEffect
{
    public Fighter? Defense;
    public Fighter? TargetFighter;

    public override void OnBegin()
    {
        Defense = Bearer;
        if (Defense != null) Defense.Enemy = TargetFighter = data?.FirstAim ?? Defense.Enemy;
    }

    public override void OnEnd() => Defense = null;
}
