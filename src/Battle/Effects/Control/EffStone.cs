using static BattleDef;

public sealed class EffStoneCfg(battle_effect_cfg row) : EffectCfg<EffStone>(row);

public sealed class EffStone() : HitStunEffect(EFightState.Stone);
