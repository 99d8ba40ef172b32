/// <summary>
/// Binds a row to EffSetEnemy and reads no parameters itself.
/// </summary>
public sealed class EffSetEnemyCfg(battle_effect_cfg row) : EffectCfg<EffSetEnemy>(row);
