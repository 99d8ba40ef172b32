using static BattleDef;

public sealed class EffAoeDRChange() : EffBaseDRChange(EFightProp.EffAoeDRChangePercent, MinusTriggerEffectState.EffAoeDRChange);
