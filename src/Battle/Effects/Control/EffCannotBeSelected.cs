using static BattleDef;

public sealed class EffCannotBeSelected() : FighterStateEffect(EFightState.CannotBeSelected);
