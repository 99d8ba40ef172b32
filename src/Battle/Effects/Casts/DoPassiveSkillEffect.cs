/// <summary>Runs a passive cast beside whatever its caster is doing.</summary>
public sealed class DoPassiveSkillEffect : CastEffect
{
    /// <summary>Null when the caster can't cast.</summary>
    public static DoPassiveSkillEffect? Do(SceneObject? target, long skillSid)
    {
        LogCast("DoPassiveSkillEffect.Do", target, skillSid);
        // A dead caster needs a skill with CastInDie. An unknown skill id passes these checks with
        // a null skill, and OnBegin deals with it.
        if (target is not Fighter { Data: not null } caster) return null;

        var skill = caster.Data.FindSkill(skillSid);
        if (skill is { Cfg: null } || (caster.IsDie && skill?.Cfg is { CastInDie: false })) return null;
        return Start(caster.Scene.Pool.Create<DoPassiveSkillEffect>(), caster, skill, skillSid, false);
    }

    public override void OnBegin()
    {
        if (data != null)
        {
            StartSkillHandler();
            return;
        }
        BindSceneObject.Effect.ClearEffect(Sid);
        Log.Warning($"[BattleSystem] 无效的技能ID, 终止技能[{SkillSid}]释放.");
    }

    /// <summary>The cast goes on without it.</summary>
    public override bool OnUpdate() => false;

    public void StartSkillHandler() => DoSkill();

    /// <summary>
    /// Uses the caster's ObjPassiveBehavior, not the ObjBehavior that active casts run on, so
    /// neither replaces the other. The behavior needs its Data before OnPassiveFirst; if none
    /// starts, nothing is cast.
    /// </summary>
    public void DoSkill()
    {
        if (data?.Cfg == null || mFighter?.ObjPassiveBehavior.DoBehavior<PassiveSkillBehavior>() is not { } cast) return;
        cast.Data = data;
        cast.OnPassiveFirst();
    }
}
