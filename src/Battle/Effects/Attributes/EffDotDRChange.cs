using static BattleDef;

public sealed class EffDotDRChange() : EffBaseDRChange(EFightProp.EffDotDRChangePercent, MinusTriggerEffectState.EffDotDRChange);
