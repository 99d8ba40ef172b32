using static BattleDef;

public sealed class EffMagDRChange() : EffBaseDRChange(EFightProp.EffMagDRChangePercent, MinusTriggerEffectState.EffMagDRChange);
