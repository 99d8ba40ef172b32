/// <summary>Stunned for <see cref="BaseBehavior.HitStunTime"/> seconds.</summary>
public sealed class HitStunBehavior : BaseBehavior
{
    /// <summary>The reaction that the views show.</summary>
    public string? HitActionName;

    public override void ResetData()
    {
        // DoBehavior resets before it returns, so the caller has to write the length afterwards; a
        // length left at 0 ends the stun at its first update.
        HitStunTime = 0;
        HitActionName = null;
    }

    public override bool OnReady() => true;

    public override void OnBegin()
    {
    }

    public override void OnUpdate()
    {
        // RunningTime already includes the frame that ran OnBegin.
        if (BattleUtils.GreaterEqual(RunningTime, HitStunTime)) parent.StopBehavior<HitStunBehavior>(false);
    }

    public override void OnEnd()
    {
    }

    public override void WriteState(StateWriter writer)
    {
        base.WriteState(writer);
        writer.Write("length", HitStunTime);
    }
}
