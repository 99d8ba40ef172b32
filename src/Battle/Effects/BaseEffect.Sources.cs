using static BattleDef;

// Some effects live on what another one has stored: damage, heals, or the rest of a shield.
public abstract partial class BaseEffect
{
    private static readonly ESkillEffectType[] Stores = [ESkillEffectType.EffSaveDamage, ESkillEffectType.EffSaveHeal, ESkillEffectType.EffSaveHpChange];

    /// <summary>For whoever it has made.</summary>
    private EffectRemains? remains;

    private EffectRemains? storeRemains, shieldRemains, missileRemains;

    /// <summary>What has been saved up for this effect; none without a store.</summary>
    protected long? ReadStore()
    {
        foreach (var kind in Stores)
        {
            if (FindBound(kind) is AccumulatorEffect bound) return bound.GetTotal();
            if (parent is AccumulatorEffect store && store.SkillEffectType == kind) return store.GetTotal();
        }
        return storeRemains?.Amount;
    }

    /// <summary>The rest of the shield that this effect belongs to; none without one.</summary>
    protected long? ReadShield()
    {
        if (FindBound(null) is BaseGuardEffect bound) return bound.GetRemainGuard();
        return parent is BaseGuardEffect shield ? shield.GetRemainGuard() : shieldRemains?.Amount;
    }

    /// <summary>Makes sure of what the source holds at its end.</summary>
    internal void Inherit(BaseEffect? source)
    {
        switch (source)
        {
            case AccumulatorEffect:
                storeRemains = source.remains ??= new EffectRemains();
                break;
            case BaseGuardEffect:
                shieldRemains = source.remains ??= new EffectRemains();
                break;
            case EffMissle { Cfg.UseBornAttribute: true } missile when EffectDelayTime > 0:
                missileRemains = source.remains ??= new EffectRemains { NowProps = [.. missile.NowProps] };
                break;
        }
    }

    /// <summary>The pool takes the effect back.</summary>
    private void LeaveRemains()
    {
        if (remains != null)
        {
            remains.Amount = this switch
            {
                AccumulatorEffect store => store.GetTotal(),
                BaseGuardEffect shield => shield.RemainGuard,
                _ => null,
            };
        }
        remains = storeRemains = shieldRemains = missileRemains = null;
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
