using static BattleDef;

public sealed class EffFireDRChange() : EffBaseDRChange(EFightProp.EffFireDRChangePercent, MinusTriggerEffectState.EffFireDRChange);
