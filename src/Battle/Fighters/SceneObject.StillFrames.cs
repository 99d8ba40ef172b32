using static BattleDef;

// While a master skill is shown, or while a summon makes its entrance, the object stands still.
public abstract partial class SceneObject
{
    /// <summary>Holds the object while it makes its entrance. No event.</summary>
    public bool PauseAIShow;

    private bool pauseStill;
    private double stillFrameTime = -1;
    private double stillFrameRunningTime;

    /// <summary>Holds the object in a still frame, and its animation with it.</summary>
    public bool PauseAIStill
    {
        get => pauseStill;
        set
        {
            pauseStill = value;
            DispatchEvent(value ? ESceneObjectViewEvent.DoPauseAnim : ESceneObjectViewEvent.DoResumeAnim, this);
        }
    }

    /// <summary>Set: the length of the object's own still frame, which begins now. Read: how far it is past its end.</summary>
    public double StillFrameTime
    {
        get => stillFrameRunningTime - stillFrameTime;
        set
        {
            stillFrameTime = value;
            stillFrameRunningTime = 0;
        }
    }

    public bool IsInStillFrame
    {
        get
        {
            if (BattleUtils.LessEqual(stillFrameTime, 0)) return false;
            if (BattleUtils.Less(stillFrameRunningTime, stillFrameTime)) return true;
            stillFrameTime = -1;
            return false;
        }
    }

    public void StillFrameUpdate(double frameTime)
    {
        if (BattleUtils.Greater(stillFrameTime, 0)) stillFrameRunningTime += BattleUtils.Greater(frameTime, 0) ? frameTime : FrameDelta;
    }

    public void PauseEff(bool isPause, bool checkDisable)
    {
        if (isPause) Effect.StillPause();
        else Effect.StillResume(checkDisable);
    }

    public void StillPause()
    {
        PauseAIStill = true;
        PauseEff(true, false);
    }

    public void StillPauseExceptMissle()
    {
        PauseAIStill = true;
        Effect.StillExceptMissle();
    }

    public void StillResume(bool checkDisable)
    {
        PauseAIStill = false;
        PauseEff(false, checkDisable);
    }

    public void PauseClear()
    {
        pauseStill = false;
        PauseAIShow = false;
        Effect.StillResume(false);
        DispatchEvent(ESceneObjectViewEvent.DoResumeAnim, this);
    }
}
