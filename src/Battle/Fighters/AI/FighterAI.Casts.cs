using static BattleDef;

public abstract partial class FighterAI
{
    // The skill whose cast is just being started: a start within a start of the same skill would never end.
    private long LastSkillID;
    private long LastPassiveSkillID;

    /// <summary>Casts the skill that waits, or drops it.</summary>
    public virtual void DoWillDoSkill(bool isDoSkillidTriggerNoCD)
    {
        if (WillDoSkill is not { } skill) return;

        WillDoSkill = null;
        var sid = skill.Sid;
        if (skill.Cfg is not { } cfg || !JudgeSkillState(skill) || BindSceneObject.Data?.IsSkillSilent(sid) != false) return;
        if (BindSceneObject.ReadyOrRunningDoBehavior is SkillBehavior { Data.Cfg: { } running } && (running.id == cfg.id || running.Priority < cfg.Priority))
            return;

        SelectTargets(skill);
        skill.IsDoSkillidTriggerNoCD = isDoSkillidTriggerNoCD;
        DoSkill(BindSceneObject, sid);
    }

    public virtual void DoSkill(SceneObject target, long skilid)
    {
        WarnOfStranger(target);
        if (LastSkillID != 0 && LastSkillID == skilid)
        {
            Log.Error($"[FighterAI]DoSkill is cycle {LastSkillID}");
            return;
        }
        LastSkillID = skilid;
        DoSkillEffect.Do(target, skilid);
        LastSkillID = 0;
    }

    public virtual void BeforeDoPassiveSkill(long skilid)
    {
    }

    public virtual DoPassiveSkillEffect? DoPassiveSkill(SceneObject target, long skilid)
    {
        WarnOfStranger(target);
        if (LastPassiveSkillID != 0 && LastPassiveSkillID == skilid)
        {
            Log.Error($"[FighterAI]DoPassiveSkill is cycle {LastPassiveSkillID}");
            return null;
        }
        BeforeDoPassiveSkill(skilid);
        LastPassiveSkillID = skilid;
        var effect = DoPassiveSkillEffect.Do(target, skilid);
        LastPassiveSkillID = 0;
        return effect;
    }

    /// <summary>Casts a skill because an effect says so. The flag, no new cool-down, counts for parallel skills only; others never start one.</summary>
    public void DoSkillImmediately(long skillid, bool isDoSkillidTriggerNoCD)
    {
        if (FindImmediate(skillid) is not { Cfg: { } cfg } skill) return;
        if (cfg.ReleaseMode != ESkillType3.Parallel2)
        {
            WillDoSkill = skill;
            DoWillDoSkill(true);
            return;
        }
        if (!JudgeSkillState(skill) || BindSceneObject.Data.IsSkillSilent(skill.Sid)) return;

        SelectTargets(skill);
        skill.IsDoSkillidTriggerNoCD = isDoSkillidTriggerNoCD;
        DoPassiveSkill(BindSceneObject, skillid);
    }

    /// <summary>Tells a skill whom its fighter has last met, for selections that ask for them.</summary>
    public void CopySkillFilterData(SkillData sk, Fighter fighter)
    {
        var props = sk.NowProps;
        var own = fighter.Data;
        props[(int)EFightProp.LastAttackTarget] = own[EFightProp.LastAttackTarget];
        props[(int)EFightProp.LastAttacker] = own[EFightProp.LastAttacker];
        props[(int)EFightProp.LastTrigger] = own[EFightProp.LastTrigger];
        props[(int)EFightProp.LastHealSource] = own[EFightProp.LastHealSource];
        props[(int)EFightProp.LastHealTarget] = own[EFightProp.LastHealTarget];
        if (Scene.GetSceneObject(own[EFightProp.LastTrigger]) is not Fighter { Data: { } other }) return;

        props[(int)EFightProp.TriggerLastAttacker] = other[EFightProp.LastAttacker];
        props[(int)EFightProp.TriggerLastAttackTarget] = other[EFightProp.LastAttackTarget];
        props[(int)EFightProp.TriggerLastEffectAuthor] = other[EFightProp.LastEffectAuthor];
        props[(int)EFightProp.TriggerLastEffectTarget] = other[EFightProp.LastEffectTarget];
        props[(int)EFightProp.TriggerLastHealSource] = other[EFightProp.TriggerLastHealSource];
        props[(int)EFightProp.TriggerLastHealTarget] = other[EFightProp.TriggerLastHealTarget];
    }

    /// <summary>Uses up one charge of the effects that have raised the skill's chance.</summary>
    public void TryMinusSkillTriggerUpCount(SkillData? sk)
    {
        if (sk is not { TriggerPropAdd: > 0, Cfg: { } cfg }) return;

        var effects = Scene.Pool.Create<EffectList>();
        BindSceneObject.Effect.GetSkillEffectTypeLst(effects, ESkillEffectType.EffSkillTriggerUp);
        for (var i = 0; i < effects.Count; i++)
        {
            if (effects.IsLive(i) && effects[i] is EffSkillTriggerUp { skillIdArr: { } skills } && Array.IndexOf(skills, cfg.id) >= 0)
                effects.MinusTriggerCount(i);
        }
        Scene.Pool.Release(effects);
    }

    /// <summary>Chooses the targets by the rules of a manual cast, with taunt and temptation unless the skill ignores them.</summary>
    protected void SelectTargets(SkillData skill) =>
        SkillData.AIFilter(BindSceneObject, skill, false, skill.Cfg?.IgnoreChangeTarget == true ? 2 : 1, false);

    /// <summary>A parallel skill that the fighter's state forbids is passed over.</summary>
    private SkillData? FindImmediate(long skillid)
    {
        foreach (var skill in BindSceneObject.Data?.Skills1 ?? [])
        {
            if (skill.Cfg?.id == skillid && (skill.Cfg.ReleaseMode != ESkillType3.Parallel2 || JudgePassiveSkillState(skill))) return skill;
        }
        return null;
    }

    private void WarnOfStranger(SceneObject target)
    {
        if (!ReferenceEquals(target, BindSceneObject)) Log.Error("[FighterAI]DoSkill is not me.");
    }
}
