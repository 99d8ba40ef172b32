using static BattleDef;

public sealed class EffControlByAi() : FighterStateEffect(EFightState.ControlByAi);
