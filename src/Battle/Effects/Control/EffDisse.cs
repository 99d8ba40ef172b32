using static BattleDef;

public sealed class EffDisse() : HitStunEffect(EFightState.Dizz);
