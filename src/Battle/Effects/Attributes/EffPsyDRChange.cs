using static BattleDef;

public sealed class EffPsyDRChange() : EffBaseDRChange(EFightProp.EffPsyDRChangePercent, MinusTriggerEffectState.EffPsyDRChange);
