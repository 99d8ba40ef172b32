using static BattleDef;

public sealed class EffDphDRChange() : EffBaseDRChange(EFightProp.EffDphDRChangePercent, MinusTriggerEffectState.EffDphDRChange);
