using static BattleDef;

public sealed class EffWaterDRChange() : EffBaseDRChange(EFightProp.EffWaterDRChangePercent, MinusTriggerEffectState.EffWaterDRChange);
