using static BattleDef;

public sealed class EffEarthDRChange() : EffBaseDRChange(EFightProp.EffEarthDRChangePercent, MinusTriggerEffectState.EffEarthDRChange);
