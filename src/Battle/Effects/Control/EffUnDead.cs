using static BattleDef;

public sealed class EffUnDead() : FighterStateEffect(EFightState.UnDead);
