using static BattleDef;

public sealed class EffSsdDRChange() : EffBaseDRChange(EFightProp.EffSsdDRChangePercent, MinusTriggerEffectState.EffSsdDRChange);
