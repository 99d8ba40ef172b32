using static BattleDef;

/// <summary>
/// A cast beside whatever the caster is doing: passive skills, and the joint and pet skills of a side. Pooled by its machine.
/// </summary>
public sealed class PassiveSkillBehavior : CastBehavior
{
    /// <summary>Grows with each run: whoever calls out while holding a run asks afterwards whether it is still the same.</summary>
    public int Run { get; private set; }

    public void ReInit()
    {
        Run++;
        State = BehaviorState.None;
        Data = null;
        Unbind();
    }

    public override void OnInit()
    {
        if (State == BehaviorState.None) State = BehaviorState.Init;
    }

    public override void ResetData()
    {
        base.ResetData();
        State = BehaviorState.Init;
    }

    /// <summary>Starts in the frame in which it was fired.</summary>
    public override void OnPassiveFirst()
    {
        var run = Run;
        BindSceneObject.DispatchEvent(ESceneObjectEvent.PassiveSkillStart, new CastStart(Data?.ViewCfgs, this));
        if (Run != run) return;
        if (OnReady())
        {
            BeginTime = Scene.Time;
            RunningTime = 0;
            EndTime = -1;
            BindSceneObject.DispatchEvent(ESceneObjectViewEvent.DoPassiveBehavior, this);
        }
        if (Run != run || !IsRunning) return;
        OnBegin();
        if (Run == run) OnUpdate();
    }

    /// <summary>A rebirth takes the skill from a run in progress; such a run ends.</summary>
    public override bool OnReady()
    {
        if (State != BehaviorState.Init) return false;
        if (!TryPrepare())
        {
            State = BehaviorState.End;
            return false;
        }
        RestartTimeline();
        State = BehaviorState.Ready;
        return true;
    }

    /// <summary>A cast that cannot be paid ends here and holds its skill until the run is reused.</summary>
    public override void OnBegin()
    {
        if (State != BehaviorState.Ready) return;

        LogStep("PassiveSkillBehavior");
        State = BehaviorState.Running;
        var (data, self, battle) = (Data, BindSceneObject, Scene.Battle);
        if (!TryRelease(data) || data == null)
        {
            State = BehaviorState.End;
            return;
        }
        if (data.SkillPos == ESkillType.GhostSkill)
        {
            battle.StartPassiveSkill(ESkillTriggerTime.StartOfSkillGhost, self as Fighter, data, null);
            battle.DispatchEvent(EBattleStateView.DoAutoGhostSkill, new TeamSkill(self.TeamType, data));
        }
        else if (data.SkillPos == ESkillType.PetSkill) battle.DispatchEvent(EBattleStateView.DoPetSkill, new TeamSkill(self.TeamType, data));
    }

    public override void OnUpdate()
    {
        if (State != BehaviorState.Running || Trigger is not { } timeline) return;

        var run = Run;
        timeline.OnUpdate(BindSceneObject, Distance, Data);
        if (Run != run || State != BehaviorState.Running || !timeline.IsSkillOver) return;
        ComboCount = -1;
        parent.StopBehavior(this);
    }

    public override void OnEnd()
    {
        if (BindSceneObject is not { } self) return;

        LogStep("PassiveSkillBehavior.End");
        var (data, isReleased, run) = (Data, ReleaseSuccess, Run);
        ReleaseSuccess = false;
        if (data != null)
        {
            if (isReleased && self is Fighter fighter && data.Cfg is { } cfg) Settle(fighter, data, cfg);
            ClearCast(data, self.Scene);
        }
        if (isReleased && data != null)
        {
            if (data.SkillPos == ESkillType.GhostSkill)
                self.Scene.Battle.StartPassiveSkill(ESkillTriggerTime.ReleaseOfSkillGhost, self as Fighter, data, null);
            self.DispatchEvent(ESceneObjectViewEvent.PassiveSkillEnd, new FighterSkill(self, data));
        }
        if (Run != run) return;
        State = BehaviorState.End;
        Data = null;
        Unbind();
    }

    public override void Dispose()
    {
        base.Dispose();
        State = BehaviorState.Dispose;
    }

    private static void Settle(Fighter fighter, SkillData data, battle_skill_cfg cfg)
    {
        RestartCommonCoolDown(fighter, cfg.ReleaseMode);
        if (cfg.TypeCD == ESkillCDType.AfterSklill) RestartCoolDown(fighter, data, cfg);
        fighter.AddMp(data.MPAdd, false, false);
    }

    private void Unbind()
    {
        BindSceneObject = null!;
        parent = null!;
        Scene = null!;
    }
}
