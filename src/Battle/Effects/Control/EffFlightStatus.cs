using static BattleDef;

/// <summary>Lets the bearer take off or land. It stays so when the effect is over.</summary>
public sealed class EffFlightStatus : BaseEffect
{
    public bool fly;
    public double downTime;

    public override void OnBegin()
    {
        if (Bearer is not { } fighter || fighter.HasState(EFightState.Flight) == fly)
            return;
        if (fly)
        {
            fighter.AddState(EFightState.Flight);
            return;
        }
        fighter.RemoveState(EFightState.Flight);
        if (fighter.ObjBehavior.DoBehavior<DownBehavior>() is not { } landing)
            return;
        fighter.AddState(EFightState.Down);
        landing.DownTime = downTime;
    }
}
