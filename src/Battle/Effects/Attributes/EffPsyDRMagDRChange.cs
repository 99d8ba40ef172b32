using static BattleDef;

public sealed class EffPsyDRMagDRChange() : EffBaseDRChange(EFightProp.EffDmgPercent, MinusTriggerEffectState.EffPsyDRMagDRChange);
