/// <summary>
/// Makes EffKill effects without parameters, damage switches or refusing states.
/// </summary>
public sealed class EffKillCfg(battle_effect_cfg row) : EffectCfg<EffKill>(row);
