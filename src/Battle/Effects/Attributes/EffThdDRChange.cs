using static BattleDef;

public sealed class EffThdDRChange() : EffBaseDRChange(EFightProp.EffThdDRChangePercent, MinusTriggerEffectState.EffThdDRChange);
