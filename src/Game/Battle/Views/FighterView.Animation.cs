using System.Collections;
using static BattleDef;

// What the figure plays follows the fighter's behaviours; its speed follows the fighter's.
public partial class FighterView
{
    public const string Stand = "stand_1", Idle = "idle_1", Run = "run_1", Hit = "hit_1", Die = "death_1", Victory = "victory_1", Fall = "fall_1",
        Lie = "sleep_1", GetUp = "restand_1";

    private const float LeastTimeDead = 1, ReturnDelay = 0.01f;

    /// <summary>One for each figure that it can show; null before the first has come.</summary>
    public List<RoleAnimatorController>? roleControllers;

    public RoleAnimatorController? activeRoleController;

    /// <summary>The animation asked for last.</summary>
    public string? AnimName { get; set; }

    /// <summary>The animators have not been told of it yet.</summary>
    public bool bUpdateAnimName { get; set; }

    public override float SpeedAnim
    {
        get => roleControllers is [{ animator: { } animator }, ..] && animator != null ? animator.Speed : 0;
        set
        {
            if (IsFreezeStoneView || roleControllers is null) return;
            foreach (var controller in roleControllers)
                if (controller != null && controller.animator != null) controller.animator.Speed = value;
        }
    }

    private float FighterSpeed => (float)(BindBattleTarget?.AI?.fEventFrameAccPercent ?? 1);

    public override void PlayAnim(string? anim)
    {
        if (BindBattleTarget is not { } fighter) return;
        if (fighter.RunningBehavior is DeadBehavior ? anim != Die : IsFreezeStoneView || fighter.PauseAIStill) return;
        if (anim == Hit && AnimName == Hit) return;
        Request(anim);
    }

    /// <summary>Whatever the fighter is doing.</summary>
    public void PlayAnimForce(string anim)
    {
        if (AnimName != anim) Request(anim);
    }

    public override void PauseAnim()
    {
        foreach (var controller in roleControllers ?? [])
            if (controller != null) controller.Pause();
    }

    public override void ResumeAnim()
    {
        if (IsFreezeStoneView) return;
        foreach (var controller in roleControllers ?? [])
            if (controller != null) controller.Resume(FighterSpeed);
    }

    /// <summary>Stands still with the paused battle; in a still frame those it is about go on and keep their light.</summary>
    public override void RefreshPauseView()
    {
        if (BattleManager.Inst.View == null || BindBattleTarget is not { } fighter) return;
        var isBright = false;
        if (BattleView.BattleViewPause) PauseAnim();
        else if (fighter.Scene?.Battle.IsInStillFrame() != true)
        {
            ResumeAnim();
            if (IsAwaitRunning) Tweens.Resume(Node);
        }
        else if (fighter.IsInStillFrame)
        {
            ResumeAnim();
            isBright = true;
        }
        else if (IsAwaitRunning)
        {
            PauseAnim();
            Tweens.Pause(Node);
        }
        if (Loaded != null) CommonEffect.Instance.SetRoleBright(Loaded, isBright);
        if (TransLoaded != null) CommonEffect.Instance.SetRoleBright(TransLoaded, isBright);
    }

    public override void TransModel()
    {
        base.TransModel();
        RebindController(Loaded);
        if (bTrans && TransLoaded == null) IsTransBindAni = true;
        else if (bTrans) RebindController(TransLoaded);
        SetAniCullMode(AnimatorCulling.Always);
        if (!bTrans) RebindAni(Loaded);
        else if (TransLoaded != null) RebindAni(TransLoaded);
    }

    public void RebindController(Node? binder)
    {
        if (binder == null)
        {
            Log.Error("[FighterView]RebindController is null binder.");
            return;
        }
        activeRoleController = RoleAnimatorController.GetOrCreateAnimatorController(binder, false);
        roleControllers ??= new(2);
        if (!roleControllers.Contains(activeRoleController)) roleControllers.Add(activeRoleController);
    }

    /// <summary>Switched off, the figure goes on later where it has stopped.</summary>
    public void SetKeepAni(bool keep)
    {
        foreach (var controller in roleControllers ?? [])
            if (controller != null && controller.animator != null) controller.animator.KeepStateWhenInactive = keep;
    }

    public void SetAniCullMode(AnimatorCulling mode)
    {
        foreach (var controller in roleControllers ?? [])
            if (controller != null && controller.animator != null) controller.animator.Culling = mode;
    }

    protected override void OnLoadAssetComplete()
    {
        base.OnLoadAssetComplete();
        // the last one bound is the one that is seen
        Rebind(TransLoaded);
        Rebind(Loaded);
        if (TransLoaded != null) TransModel();
        CommonEffect.Instance.SetRoleBright(Loaded, true);
        SetAniCullMode(AnimatorCulling.Always);
        if (BindBattleTarget?.AI is not null) SpeedAnim = FighterSpeed;
        if (summonEntranceAni.Length == 0) return;
        PlayAnim(summonEntranceAni);
        if (activeRoleController?.animator is { } animator)
        {
            animator.Play(summonEntranceAni, 0, 0); // a fade would show it standing there before it comes
            animator.Advance(0);
        }
        summonEntranceAni = "";
    }

    protected virtual void OnPropChange(PropChange change)
    {
        if (change.Prop is EFightProp.EffEventSpeedPercent or EFightProp.EffEventSpeedDecreasePercent && BindBattleTarget?.AI is not null) SpeedAnim = FighterSpeed;
    }

    protected void OnPause()
    {
        if (BindBattleTarget is not null) PauseAnim();
    }

    protected void OnResume()
    {
        if (BindBattleTarget is not null) ResumeAnim();
    }

    /// <summary>Everybody who shows the cast hears of it through the fighter.</summary>
    protected static void TellSkillStart(SkillBehavior skill) =>
        skill.BindSceneObject.DispatchEvent(ESceneObjectViewEvent.SkillStart, new CastStart(skill.ViewCfgs, skill));

    private void Rebind(Node? model)
    {
        if (model == null) return;
        RebindController(model);
        RebindAni(model);
    }

    private void Request(string? anim)
    {
        AnimName = anim;
        if (roleControllers is null) return;
        AnimName ??= Stand;
        bUpdateAnimName = true;
        UpdateAni();
    }

    private void UpdateAni()
    {
        if (!bUpdateAnimName || roleControllers is null || AnimName is not { } name) return;
        bUpdateAnimName = false;
        foreach (var controller in roleControllers)
        {
            if (controller == null) continue;
            controller.Play(name, false);
            if (name == Hit) controller.Queue(Hit, Stand);
        }
    }

    private void OnReadyBehavior(BaseBehavior behavior)
    {
        if (!Enabled || behavior is not IdleBehavior idle) return;
        LastBehavior = idle;
        if (idle.MainBehavior) PlayAnim(Stand);
    }

    private void OnDoBehavior(BaseBehavior behavior)
    {
        if (!Enabled) return;
        switch (behavior)
        {
            case SkillBehavior { MainBehavior: true } skill:
                TellSkillStart(skill);
                break;
            case RushToNearestFrontBehavior rush:
                LastBehavior = rush;
                if (rush.MainBehavior) PlayAnim(Stand);
                break;
            case DeadBehavior death:
                HideWhenDead();
                LastBehavior = death;
                if (death.MainBehavior) PlayAnim(Die);
                break;
        }
    }

    private void OnDoPassiveSkill(FighterSkill hit)
    {
        if (hit.Fighter is Fighter hurt && ReferenceEquals(hurt, BindBattleTarget) && hurt.RunningBehavior is IdleBehavior) PlayAnim(Hit);
    }

    private void HideWhenDead()
    {
        if (!Node.ActiveInScene) return;
        var length = activeRoleController == null ? 0 : GameUtility.GetAnimationClipLength(activeRoleController.animator, Die);
        StartRoutine(HideAfter(Math.Max(length, LeastTimeDead)));
    }

    /// <summary>Who is held in the middle of the fall falls to the end later.</summary>
    private IEnumerator HideAfter(float seconds)
    {
        while (seconds > 0)
        {
            yield return null;
            if (!BattleView.Holds(BindBattleTarget)) seconds -= Clock.Delta;
        }
        Hide();
    }

    /// <summary>Nothing is left of who has fallen.</summary>
    internal void Hide()
    {
        Node.Active = false;
        if (BattleManager.Inst.View is not { } view || view == null) return;
        if (view.fighterTopView != null) view.fighterTopView.HideHp(this);
        if (view.fighterFootView != null) view.fighterFootView.HideFoot(this);
    }

    /// <summary>The figure stands out of sight for a moment, in the ready stance, before it sleeps.</summary>
    private Node? PutModelFarAway(Node? model, bool isCulled)
    {
        if (model == null) return null;
        ResetParts(model);
        model.Transform.SetParent(null, keepWorld: true);
        model.Transform.Position = EffDisappearView.disppearVec;
        Animator[] animators = isCulled && roleControllers is not null
            ? [.. roleControllers.Where(static controller => controller != null && controller.animator != null).Select(static controller => controller.animator!)]
            : [];
        var pool = PoolName;
        GameUtility.DelayTimeExcute(ReturnDelay, () =>
        {
            foreach (var animator in animators)
                if (animator != null) animator.Culling = AnimatorCulling.Transforms;
            if (model != null) FPoolManager.Instance.PutInPool(model, pool, true);
        });
        SetKeepAni(false);
        PlayAnimForce(Stand);
        return null;
    }
}
