using static BattleDef;

// Some effects live on what another one has stored: damage, heals, or the rest of a shield.
public abstract partial class BaseEffect
{
    private static readonly ESkillEffectType[] Stores = [ESkillEffectType.EffSaveDamage, ESkillEffectType.EffSaveHeal, ESkillEffectType.EffSaveHpChange];

    private long? lastOfParent;

    /// <summary>What has been saved up for this effect; none without a store.</summary>
    protected long? ReadStore()
    {
        foreach (var kind in Stores)
        {
            if (FindBound(kind) is AccumulatorEffect bound) return bound.GetTotal();
            if (parent is AccumulatorEffect store && store.SkillEffectType == kind) return lastOfParent = store.GetTotal();
        }
        return lastOfParent;
    }

    /// <summary>The rest of the shield that this effect belongs to; none without one.</summary>
    protected long? ReadShield()
    {
        if (FindBound(null) is BaseGuardEffect bound) return bound.GetRemainGuard();
        if (parent is BaseGuardEffect shield) lastOfParent = shield.GetRemainGuard();
        return lastOfParent;
    }

    /// <summary>The author's last effect of a kind that this one is bound to. No kind asks for shields.</summary>
    private BaseEffect? FindBound(ESkillEffectType? kind)
    {
        if (BindParentSid <= 0 || Attack == null) return null;
        var effects = Scene.Pool.Create<EffectList>();
        if (kind is { } known) Attack.Effect.GetSkillEffectTypeLst(effects, known);
        else Attack.Effect.GetBaseGuardEffects(effects);
        BaseEffect? found = null;
        var self = new BindEffect(BindSceneObject.Uid, Sid);
        for (var i = 0; i < effects.Count; i++)
        {
            if (effects[i].LstBindEffectOnEnd?.lst.Contains(self) == true) found = effects[i];
        }
        Scene.Pool.Release(effects);
        return found;
    }
}
