/*
 * Switches the bearer's Flight state on or off once, when the effect begins, and does nothing if
 * it is already as asked.
 */
using static BattleDef;

public sealed class EffFlightStatusCfg : EffectCfg<EffFlightStatus>
{
    public readonly bool fly;
    public readonly double downTime;

    public EffFlightStatusCfg(battle_effect_cfg row) : base(row, 2, EFightState.Disappear)
    {
        // Only a value within 0.001 of 1 means taking off; 0 and 2 both mean landing.
        fly = BattleUtils.Less(Math.Abs(Plain(0) - 1), 0.001);
        downTime = Plain(1);
    }

    protected override void Fill(EffFlightStatus effect)
    {
        effect.fly = fly;
        effect.downTime = downTime;
    }
}

/// <summary>Lets the bearer take off or land. It stays so when the effect is over.</summary>
public sealed class EffFlightStatus : BaseEffect
{
    public bool fly;
    public double downTime;

    public override void OnBegin()
    {
        if (Bearer is not { } fighter || fighter.HasState(EFightState.Flight) == fly) return;
        if (fly)
        {
            fighter.AddState(EFightState.Flight);
            return;
        }
        fighter.RemoveState(EFightState.Flight);
        // Flight is already gone here. If no landing behavior starts, the fighter gets no Down
        // state either.
        if (fighter.ObjBehavior.DoBehavior<DownBehavior>() is not { } landing) return;
        fighter.AddState(EFightState.Down);
        landing.DownTime = downTime;
    }
}
