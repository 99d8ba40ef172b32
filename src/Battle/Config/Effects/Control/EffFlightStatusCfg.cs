/*
 * Loads a flying flag and a down time for an EffFlightStatus.
 */
using static BattleDef;

public sealed class EffFlightStatusCfg : EffectCfg<EffFlightStatus>
{
    public readonly bool fly;
    public readonly double downTime;

    public EffFlightStatusCfg(battle_effect_cfg row) : base(row, 2, EFightState.Disappear)
    {
        // Compared with a tolerance because the parameter is a double: 1 gives true, 0 gives
        // false.
        fly = BattleUtils.Less(Math.Abs(Plain(0) - 1), 0.001);
        downTime = Plain(1);
    }

    protected override void Fill(EffFlightStatus effect)
    {
        effect.fly = fly;
        effect.downTime = downTime;
    }
}
