using static BattleDef;

// Effects of the defender, and of others, that send a hit on. Each step lists them when it starts.
public abstract partial class BaseDamageEffect
{
    private static readonly Modifier Thorns = new(ESkillEffectType.EffThorns, MinusTriggerEffectState.EffThorns);
    private static readonly Modifier ShareDamage = new(ESkillEffectType.EffShareDamage, MinusTriggerEffectState.EffShareDamage);
    private static readonly Modifier PartDamage = new(ESkillEffectType.EffPartDamage, MinusTriggerEffectState.EffPartDamage);
    private static readonly Modifier PassDamage = new(ESkillEffectType.EffPassDamage, MinusTriggerEffectState.EffPassDamage);
    private static readonly Modifier PassDamageTo = new(ESkillEffectType.EffPassDamageTo, MinusTriggerEffectState.EffPassDamageTo);

    private long Redirect(in FinalHit hit, long dmgFinal)
    {
        dmgFinal = ReturnThorns(hit, dmgFinal);
        dmgFinal = Share(hit, dmgFinal);
        dmgFinal = GiveParts(hit, dmgFinal);
        Pass(hit, dmgFinal);
        return Math.Max(PassToOthers(hit, dmgFinal), 0);
    }

    private long ReturnThorns(in FinalHit hit, long dmgFinal)
    {
        if (dmgFinal < 1 || Listed(hit.Defender, Thorns) is not { } effects) return dmgFinal;

        var most = 0L;
        for (var i = 0; i < effects.Count; i++)
        {
            if (!effects.IsLive(i) || effects[i] is not EffThorns thorns) continue;
            most = Math.Max(most, thorns.DoThorns(hit.Defender, hit.Attacker, dmgFinal));
            effects.MinusTriggerCount(i);
        }
        return Left(hit, effects, Math.Max(dmgFinal - most, 0));
    }

    /// <summary>The largest group shares first.</summary>
    private long Share(in FinalHit hit, long dmgFinal)
    {
        if (dmgFinal < 1 || Listed(hit.Defender, ShareDamage) is not { } effects) return dmgFinal;

        effects.Sort((a, b) => CountHolders(b).CompareTo(CountHolders(a)));
        for (var i = 0; i < effects.Count; i++)
        {
            if (!effects.IsLive(i) || effects[i] is not EffShareDamage share) continue;
            dmgFinal = share.DoShareDamage(hit.Attacker, dmgFinal);
            effects.MinusTriggerCount(i);
        }
        return Left(hit, effects, dmgFinal);
    }

    /// <summary>The largest part goes first; every part is one of the whole hit.</summary>
    private long GiveParts(in FinalHit hit, long dmgFinal)
    {
        if (dmgFinal < 1 || Listed(hit.Defender, PartDamage) is not { } effects) return dmgFinal;

        effects.Sort((a, b) => BattleUtils.Greater(PartOf(a), PartOf(b)) ? -1 : BattleUtils.Less(PartOf(a), PartOf(b)) ? 1 : 0);
        var origin = dmgFinal;
        for (var i = 0; i < effects.Count && dmgFinal >= 1; i++)
        {
            if (!effects.IsLive(i) || effects[i] is not EffPartDamage part) continue;
            dmgFinal = part.DoPartDamage(hit.Attacker, AttackProps!, DamageTypes ?? [], origin, dmgFinal); // taken when the effect began
            effects.MinusTriggerCount(i);
        }
        return Left(hit, effects, dmgFinal);
    }

    private void Pass(in FinalHit hit, long dmgFinal)
    {
        if (dmgFinal < 1 || Listed(hit.Defender, PassDamage) is not { } effects) return;

        for (var i = 0; i < effects.Count; i++)
        {
            if (effects.IsLive(i) && effects[i] is EffPassDamage pass) pass.DoPassDamage(hit.Attacker, dmgFinal);
        }
        Scene.Pool.Release(effects);
    }

    /// <summary>Fighters who carry an effect of the defender take over a part of its damage.</summary>
    private long PassToOthers(in FinalHit hit, long dmgFinal)
    {
        if (dmgFinal < 1) return dmgFinal;

        var fighters = Scene.Pool.Create<FighterList>();
        fighters.AddRange(Scene.Battle.AllFighters);
        var most = 0L;
        for (var i = 0; i < fighters.Count; i++) most = Math.Max(most, PassTo(fighters[i], hit.Defender, dmgFinal));
        Scene.Pool.Release(fighters);

        if (most > 0 && dmgFinal - most == 0) ShowImmune(hit.Defender);
        return dmgFinal - most;
    }

    private long PassTo(Fighter holder, Fighter defender, long dmgFinal)
    {
        if (holder.Effect == null || Listed(holder, PassDamageTo) is not { } effects) return 0;

        var most = 0L;
        for (var i = 0; i < effects.Count; i++)
        {
            if (!effects.IsLive(i) || effects[i] is not EffPassDamageTo pass || !ReferenceEquals(Scene.GetSceneObject(pass.AuthorUid), defender))
                continue;
            var isImmune = pass.PassType == ETransDamageType.ImmuneTrans;
            var passed = pass.DoPassDamageTo(defender, holder, dmgFinal);
            effects.MinusTriggerCount(i);
            if (isImmune) most = Math.Max(most, passed);
        }
        Scene.Pool.Release(effects);
        return most;
    }

    private long Left(in FinalHit hit, EffectList effects, long dmgFinal)
    {
        Scene.Pool.Release(effects);
        if (dmgFinal == 0) ShowImmune(hit.Defender);
        return dmgFinal;
    }

    private static double PartOf(BaseEffect effect) => effect is EffPartDamage part ? part.DamagePercent * part.OverlayCount : 0;

    private static int CountHolders(BaseEffect effect)
    {
        var count = 0;
        var fighters = effect.Scene.Battle.AllFighters;
        for (var i = 0; i < fighters.Count; i++)
        {
            if (fighters[i].Effect.GetAloneEffect(effect.AloneSid, true) != null) count++;
        }
        return count;
    }
}
