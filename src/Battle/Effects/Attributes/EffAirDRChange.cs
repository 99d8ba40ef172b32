using static BattleDef;

public sealed class EffAirDRChange() : EffBaseDRChange(EFightProp.EffAirDRChangePercent, MinusTriggerEffectState.EffAirDRChange);
