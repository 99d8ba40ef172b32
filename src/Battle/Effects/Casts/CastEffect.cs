using static BattleDef;

/// <summary>The base of the effects that run a cast on its caster. They have no row and never end by time.</summary>
public abstract class CastEffect : BaseEffect
{
    public long SkillSid;

    protected Fighter? mFighter;

    private static readonly EFightState[] Controls = [EFightState.Freeze, EFightState.Dizz, EFightState.Catch, EFightState.Control, EFightState.Fear];

    /// <summary>Who is related to the caster stays as it was when the skill was readied.</summary>
    private static readonly EFightProp[] Relations =
    [
        EFightProp.LastAttackTarget, EFightProp.LastAttacker, EFightProp.LastHealTarget, EFightProp.LastHealSource,
        EFightProp.TriggerLastHealTarget, EFightProp.TriggerLastHealSource, EFightProp.LastTrigger, EFightProp.TriggerLastEffectAuthor,
        EFightProp.TriggerLastEffectTarget, EFightProp.TriggerLastAttacker, EFightProp.TriggerLastAttackTarget,
    ];

    /// <summary>Control forbids a cast, unless the skill says otherwise.</summary>
    public override bool Check() => data?.Cfg is { CastInControl: true } || !BindSceneObject.HasState(EFightState.Stone, Controls);

    public override void Dispose()
    {
        base.Dispose();
        data = null;
        mFighter = null;
    }

    protected static void LogCast(string operation, SceneObject? target, long skillSid)
    {
        if (DebugLog && target?.Scene is { } scene)
            scene.AddFrameLogNew(scene.Frame, $"{operation}:targetUid:{target.Uid}skillSid:{skillSid}");
    }

    /// <summary>Lends the effect to the caster and takes the caster's numbers for the skill. Null when it is refused.</summary>
    protected static T? Start<T>(T effect, Fighter caster, SkillData? skill, long skillSid, bool isActive) where T : CastEffect
    {
        effect.Scene = caster.Scene;
        effect.BindSceneObject = caster;
        effect.mFighter = caster;
        effect.SkillSid = skillSid;
        effect.SkillEffectType = isActive ? ESkillEffectType.EffDoSkillEffect : ESkillEffectType.EffDoPassiveSkillEffect;
        effect.Sid = SidDoSkillEffect;
        effect.AuthorUid = caster.Uid;
        effect.data = skill;
        effect.MainBehavior = isActive;
        if (skill != null)
        {
            skill.MainBehavior = isActive;
            TakeProps(caster, skill);
        }
        return caster.Effect.AddEffect(effect) ? effect : null;
    }

    private static void TakeProps(Fighter caster, SkillData skill)
    {
        Span<long> kept = stackalloc long[Relations.Length];
        for (var i = 0; i < kept.Length; i++) kept[i] = skill.NowProps[(int)Relations[i]];
        caster.Data.CopyNowPropTo(skill.NowProps, skill.NowProps.Length);
        for (var i = 0; i < kept.Length; i++) skill.NowProps[(int)Relations[i]] = kept[i];
    }
}
