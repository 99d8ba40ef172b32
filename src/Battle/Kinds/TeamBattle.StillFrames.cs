using static BattleDef;

public abstract partial class TeamBattle
{
    /// <summary>A still frame must be longer than this to begin.</summary>
    protected virtual double LeastStillTime => 0;

    public override void StillFrameStart(SceneObject objTrigger, double timeDuration, bool haveCostSp)
    {
        if (BattleOver || BattleUtils.LessEqual(timeDuration, LeastStillTime)) return;

        // Its clock ends the still frame, so another one's must not hold it.
        if (objTrigger.PauseAIStill) objTrigger.StillResume(true);
        if (!IsInStillFrame()) StillTurn++;
        IsStillFrame = StateOf(objTrigger.TeamType);
        if (BattleUtils.Less(StillFrameTime, timeDuration)) StillFrameTime = timeDuration;
        objTrigger.StillFrameTime = StillFrameTime;

        var objects = Scene.AllSceneObjects.Values;
        for (var i = 0; i < objects.Count; i++) HoldStill(objects[i], objTrigger);
        DispatchEvent(EBattleStateView.StillFrameStart, new StillFrameBegin(objTrigger, timeDuration, haveCostSp));
    }

    public override void StillFrameUpdate() => CheckStillFrameUpdate();

    /// <summary>Runs one frame of a still frame; true while it goes on. The objects' own clocks decide its end.</summary>
    public bool CheckStillFrameUpdate()
    {
        if (!IsInStillFrame()) return false;

        if (BattleUtils.Greater(StillFrameTime, 0)) StillFrameTime -= FrameDelta;
        var objects = Scene.AllSceneObjects.Values;
        for (var i = 0; i < objects.Count; i++)
        {
            if (objects[i].IsInStillFrame) return true;
        }
        StillFrameEnd();
        return false;
    }

    public override void StillFrameEnd()
    {
        // The frame in which it ends counts for the world's time.
        Scene.AddFrameTime();
        IsStillFrame = StillFrameState.StillOut;
        StillFrameTime = 0;

        var objects = Scene.AllSceneObjects.Values;
        for (var i = 0; i < objects.Count; i++)
        {
            if (MasterSkillOf(objects[i]) is { } skill) skill.MasterSkillStillFlag = false;
            objects[i].StillResume(false);
        }
        DispatchEvent(EBattleStateView.StillFrameEnd);
    }

    /// <summary>Whatever follows a fight finds everybody free to move.</summary>
    protected void LeaveStillFrame()
    {
        if (IsInStillFrame()) StillFrameEnd();
    }

    private void HoldStill(SceneObject obj, SceneObject objTrigger)
    {
        if (obj.IsInStillFrame)
        {
            obj.StillFrameTime = StillFrameTime;
            obj.Effect.StillMissle(StillTurn);
            obj.Effect.StillPauseDisable();
        }
        else if (MasterSkillOf(obj) is { MasterSkillStillFlag: true } && IsInStillFrame(obj.TeamType))
            objTrigger.Effect.StillPauseDisable();
        else if (obj.ReadyOrRunningDoBehavior is not DeadBehavior) obj.StillPause();
    }

    private static SkillData? MasterSkillOf(SceneObject obj) =>
        obj.ReadyOrRunningDoBehavior is SkillBehavior { Data: { Cfg.SkillPos: ESkillType.MasterSkill } skill } ? skill : null;
}
