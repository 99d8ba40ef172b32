/*
 * Holds a missile in place until its pause is over and then, each frame, lets it follow somebody
 * or calls the subclass's Fly, with OnTakeOff called once in between.
 */
using static BattleDef;

/// <summary>A missile that is first shown for a while and then flies.</summary>
public abstract class FlyingMissle : EffMissle
{
    private bool isDelayOver;

    public override bool OnUpdate()
    {
        if (pauseShow == StatePauseShow.Wait)
        {
            Wait();
            return true;
        }
        Grow();
        return OnFollowTarget(false) switch
        {
            Following.Vanished => true,
            Following.Somebody => OnCollider(),
            _ => Fly(GetRealTime()),
        };
    }

    /// <summary>One frame of its own movement. False when it is over.</summary>
    protected abstract bool Fly(double now);

    protected virtual void OnTakeOff(double now)
    {
    }

    private void Wait()
    {
        var use = new EffectRef(this);
        OnFollowTarget(false);
        var now = GetRealTime();
        // The flag makes the delay reactions run once, though this is reached every waiting frame.
        if (BattleUtils.Greater(now, BeginTime) && !isDelayOver)
        {
            isDelayOver = true;
            React(ELockEvent.Delay);
            if (use.IsLive) React(ELockEvent.DelayMove);
            // A reaction can end the effect, so this is asked again after each.
            if (!use.IsLive) return;
            if (ReferencePoint is EEffectPos.Target or EEffectPos.SceneFaceByTarget) followTar = Scene.GetSceneObject(TargetUid);
            if (!IsFollowing && followTar != null) React(ELockEvent.DelayBornFollow, followTar);
        }
        if (!use.IsLive || BattleUtils.LessEqual(now - BeginTime, PauseShowTime)) return;
        // The frame of take-off still counts as waiting; Fly is first called in the next one.
        pauseShow = StatePauseShow.None;
        OnTakeOff(now);
    }
}
