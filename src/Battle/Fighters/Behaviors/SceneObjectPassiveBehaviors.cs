/*
 * Steps the passive casts of a scene object frame by frame and recycles them through a pool.
 * DoBehavior takes a run from the pool or makes one, binds it and adds it to RunningBehaviors;
 * OnUpdate then moves each run along by its State. A run leaves through StopBehavior, which calls
 * its OnEnd first, or through the End case of Step, which does not. ReInit raises Run at each
 * reuse, so loops that call out compare the number before they touch a run again.
 */
using static BattleDef;

/// <summary>
/// Runs any number of passive casts side by side, in the order of their start. Finished ones are kept for reuse, the last
/// one first.
/// </summary>
public sealed class SceneObjectPassiveBehaviors(SceneObject parent, bool mainBehavior, BaseBehavior[] behaviors)
    : SceneObjectBehavior(parent, mainBehavior, behaviors)
{
    public readonly List<PassiveSkillBehavior> RunningBehaviors = [];

    private readonly Stack<PassiveSkillBehavior> pool = new();
    /// <summary>
    /// Filled and emptied within OnUpdate. The loop needs its own copy because a step may add to or
    /// remove from RunningBehaviors.
    /// </summary>
    private readonly List<(PassiveSkillBehavior Behavior, int Run)> CurBehaviors = [];

    public override void OnStart()
    {
        foreach (var behavior in RunningBehaviors)
        {
            behavior.Scene = Scene;
            behavior.OnInit();
            behavior.ResetData();
        }
    }

    /// <summary>One step for each run. Casts start and stop others meanwhile; what is reused for a new run waits for the next frame.</summary>
    public override void OnUpdate()
    {
        if (Scene == null || RunningBehaviors.Count == 0) return;

        foreach (var behavior in RunningBehaviors) CurBehaviors.Add((behavior, behavior.Run));
        for (var i = 0; i < CurBehaviors.Count; i++)
        {
            var (behavior, run) = CurBehaviors[i];
            // A run noted as 4 and reused meanwhile is now 5 and is skipped. One that was stopped
            // but not reused still matches; its State is End, so Step only reaches Retire, which
            // finds nothing to remove.
            if (behavior.Run == run) Step(behavior);
        }
        CurBehaviors.Clear();
    }

    public override T? DoBehavior<T>(bool isExEnd = false) where T : class => DoBehavior(typeof(T).Name, isExEnd) as T;

    public override BaseBehavior? DoBehavior(string? name, bool isExEnd = false)
    {
        if (name != nameof(PassiveSkillBehavior)) return null;

        if (!pool.TryPop(out var behavior)) behavior = new PassiveSkillBehavior();
        // Has to come before the bindings below, since it clears parent, Scene and
        // BindSceneObject.
        behavior.ReInit();
        behavior.parent = this;
        behavior.Scene = Scene;
        behavior.MainBehavior = false;
        behavior.BindSceneObject = parent;
        RunningBehaviors.Add(behavior);
        behavior.OnInit();
        behavior.ResetData();
        // Handed out in Init and without a skill: unless the caller sets Data before the next
        // step, OnReady turns it to End.
        return behavior;
    }

    /// <summary>Ends every run.</summary>
    public override bool StopBehavior(bool isExEnd)
    {
        // ConvertAll copies the list, as StopBehavior removes from it during the loop.
        foreach (var (behavior, run) in RunningBehaviors.ConvertAll(behavior => (behavior, behavior.Run)))
        {
            if (behavior.Run == run) StopBehavior(behavior);
        }
        return false;
    }

    public override bool StopBehavior(BaseBehavior behavior)
    {
        if (behavior is not PassiveSkillBehavior run || !RunningBehaviors.Contains(run)) return false;

        run.EndTime = Scene?.Time ?? 0;
        run.OnEnd();
        return Retire(run);
    }

    public override T? GetBehavior<T>() where T : class => null;

    public override void WriteState(StateWriter writer)
    {
        writer.Write("passive runs", RunningBehaviors.Count);
        foreach (var behavior in RunningBehaviors) behavior.WriteState(writer);
    }

    protected override void OnDispose()
    {
        base.OnDispose();
        foreach (var behavior in RunningBehaviors) behavior.Dispose();
        foreach (var behavior in pool) behavior.Dispose();
        RunningBehaviors.Clear();
        pool.Clear();
    }

    /// <summary>
    /// Moves a run by one state at most: from Init it takes one step to Ready, a second to Running
    /// and a third to play its timeline for the first time. OnPassiveFirst does all of that in one
    /// call.
    /// </summary>
    private void Step(PassiveSkillBehavior behavior)
    {
        switch (behavior.State)
        {
            case BaseBehavior.BehaviorState.Init when behavior.OnReady():
                behavior.BeginTime = Scene.Time;
                behavior.RunningTime = 0;
                behavior.EndTime = -1;
                break;
            case BaseBehavior.BehaviorState.Ready:
                behavior.RunningTime += FrameDelta;
                behavior.OnBegin();
                break;
            case BaseBehavior.BehaviorState.Running:
                behavior.RunningTime += FrameDelta;
                behavior.OnUpdate();
                break;
            // Reached when OnReady found no timeline or OnBegin could not pay.
            case BaseBehavior.BehaviorState.End:
                Retire(behavior);
                break;
        }
    }

    /// <summary>Only what was really running rests once: its end may have stopped it a second time.</summary>
    private bool Retire(PassiveSkillBehavior behavior)
    {
        if (!RunningBehaviors.Remove(behavior)) return false;
        pool.Push(behavior);
        return true;
    }
}
