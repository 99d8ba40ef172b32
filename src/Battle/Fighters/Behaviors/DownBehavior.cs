/// <summary>Lying on the ground after a flight.</summary>
public sealed class DownBehavior : BaseBehavior
{
    public double DownTime;

    /// <summary>
    /// DownTime survives a reset, so whoever queues this behaviour has to set it, or the previous
    /// length applies again.
    /// </summary>
    public override void ResetData()
    {
    }

    public override bool OnReady() => true;

    public override void OnBegin()
    {
    }

    public override void OnUpdate()
    {
        if (BattleUtils.GreaterEqual(RunningTime, DownTime)) parent.StopBehavior<DownBehavior>(false);
    }

    /// <summary>
    /// Runs too when the fall is replaced or dropped from the queue.
    /// </summary>
    public override void OnEnd() => BindSceneObject.RemoveState(BattleDef.EFightState.Down);

    public override void WriteState(StateWriter writer)
    {
        base.WriteState(writer);
        writer.Write("length", DownTime);
    }
}
