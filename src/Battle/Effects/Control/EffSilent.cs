using static BattleDef;

public sealed class EffSilentCfg(battle_effect_cfg row) : EffectCfg<EffSilent>(row);

/// <summary>Casts no skill but the ordinary attack.</summary>
public sealed class EffSilent() : FighterStateEffect(EFightState.Silent, isForLiving: true)
{
    protected override void Held(Fighter fighter) => EffBreak.DoBreakThenDispatchEvent(fighter);
}
