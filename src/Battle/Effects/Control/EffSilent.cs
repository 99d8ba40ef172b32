using static BattleDef;

/// <summary>Casts no skill but the ordinary attack.</summary>
public sealed class EffSilent() : FighterStateEffect(EFightState.Silent, isForLiving: true)
{
    protected override void Held(Fighter fighter) => EffBreak.DoBreakThenDispatchEvent(fighter);
}
