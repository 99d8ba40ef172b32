using static BattleDef;

public partial class SceneObjectBehavior
{
    /// <summary>Whether the object stands idle and will go on to.</summary>
    public bool CheckNoOtherBehavoir() => RunningBehavior is IdleBehavior && ReadyDoBehavior is null or IdleBehavior;

    /// <summary>Stuns the object for some seconds. A shorter stun never cuts a longer one.</summary>
    public void DoHitStunBehavior(double LastParameter)
    {
        if (RunningBehavior is HitStunBehavior running && !BattleUtils.Less(running.HitStunTime - running.RunningTime, LastParameter))
            return;
        if (DoBehavior<HitStunBehavior>() is not { } stun) return;

        stun.HitActionName = "";
        stun.HitStunTime = LastParameter;
    }

    /// <summary>Ends a stun, unless something else still holds the object.</summary>
    public void StopHitStunBehavior()
    {
        if (ReadyOrRunningDoBehavior is not HitStunBehavior || parent.HasState(EFightState.Dizz, EFightState.Freeze, EFightState.Stone))
            return;

        Cancel<HitStunBehavior>();
        DoBehavior<IdleBehavior>();
    }
}
