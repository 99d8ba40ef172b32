/// <summary>
/// Makes EffBalanceHp effects from the row alone, with no parameters read.
/// </summary>
public sealed class EffBalanceHpCfg(battle_effect_cfg row) : EffectCfg<EffBalanceHp>(row);
