/*
 * Decides whether an arriving effect joins the owner, and whether as a new entry, as a stack on
 * one already there or in place of an old one. AddEffect opens a nesting level on the scene and
 * hands over to Admit, which asks IsRefused, then IsCaught, and only then chooses by CoverType. A
 * refused effect goes back to the pool through Refuse, so a caller must not touch it after a false
 * result. The order matters: a resisting or rebounding buff spends a use when it acts, and sharing
 * or clearing can change what the owner carries before the choice is made.
 */
using static BattleDef;

// Whether an arriving effect is accepted, and as what.
public sealed partial class EffectSys
{
    /// <summary>
    /// True when the effect now acts on the owner. A refused one is back in the pool; one that a rebound or replacing buff
    /// has caught acts on somebody else.
    /// </summary>
    public bool AddEffect(BaseEffect? effect)
    {
        if (effect == null) return false;
        // No level was opened here, so this refusal has to stay outside the try, whose finally
        // closes one.
        if (!Scene.TryNest(effect)) return Refuse(effect);

        try
        {
            return Admit(effect);
        }
        finally
        {
            Scene.Unnest();
        }
    }

    private bool Admit(BaseEffect effect)
    {
        if (DebugLog)
            Scene.AddFrameLogNew(Scene.Frame, $"添加效果:AloneSid:{effect.AloneSid}AuthorUid:{effect.AuthorUid}AuthorUid:{effect.AuthorUid}BindSceneObjectUid:{BindSceneObject.Uid}");
        if (IsRefused(effect))
        {
            Scene.Tell(BattleScene.EffectFate.Refused, effect);
            return Refuse(effect);
        }
        // A caught effect isn't released here, because it is in use on somebody else.
        if (IsCaught(effect)) return false;

        EffShareBuff.DoShare(effect);
        EffBuffTimeChange.DoChange(effect);
        if (effect.SkillEffectType == ESkillEffectType.EffChaseTarget) ClearSkillEffectType(ESkillEffectType.EffChaseTarget, false, null);

        switch (effect.CoverType)
        {
            case EffectAdd.Ignore when ContainsEffect(effect.AloneSid): // what the copies have set off has brought it meanwhile
                Scene.Tell(BattleScene.EffectFate.Refused, effect);
                return Refuse(effect);
            case EffectAdd.Overlays or EffectAdd.Extend when AllEffects.TryGetValue(effect.AloneSid, out var own):
                return Stack(own, effect);
            case EffectAdd.OverlaysAlone or EffectAdd.ExtendAlone when FindOfAuthor(effect) is { } own:
                return Stack(own, effect);
            case EffectAdd.Override when AllEffects.TryGetValue(effect.AloneSid, out var old):
                // The record must come first: ending the old effect sets its stacks to 0 and gives
                // it back to the pool.
                RecordBuff(old);
                ClearEffect(effect.AloneSid, false, true);
                // An override skips the follow-ups of the old effect, but its end still raises
                // events. If a handler has filled the key meanwhile, the newcomer gives way.
                return ContainsEffect(effect.AloneSid) ? Refuse(effect) : AddNew(effect, true);
            // The two stacking modes get here only when this author has no such effect on the
            // owner yet. The fresh key lets several effects of one row stand side by side.
            case EffectAdd.Alone or EffectAdd.OverlaysAlone or EffectAdd.ExtendAlone:
                effect.Sid = Scene.NextUniID;
                if (!ContainsEffect(effect.Sid)) return AddNew(effect, false);
                Log.Error($"[EffectSys]AddEffect add repeat sid = {effect.Sid}, on fighter = {BindSceneObject.Uid}");
                return Refuse(effect);
            default:
                return AddNew(effect, false);
        }
    }

    private bool Refuse(BaseEffect effect)
    {
        Scene.Pool.Release(effect);
        return false;
    }

    /// <summary>
    /// The checks stop at the first that refuses. IsKindResisted comes last because it uses up a
    /// charge of the resisting buff, which would be wasted on an effect that is refused anyway.
    /// </summary>
    private bool IsRefused(BaseEffect effect)
    {
        var owner = BindSceneObject;
        return owner.HasState(EFightState.BattleOverNoEffect)
            || (effect.CoverType == EffectAdd.Ignore && ContainsEffect(effect.AloneSid))
            || (owner.HasState(EFightState.SuperArmor) && effect.ControlType is EffectControlType.Force or EffectControlType.Soft && EffSuperArmor.IsSuperArmor(this, effect))
            || (owner.HasState(EFightState.CustomIdDR) && EffImmuneCustomId.IsImmuneCustomId(this, effect.CustomId))
            || (owner.HasState(EFightState.DebuffDR) && effect.BfType == EffectType.Subtract && EffDebuffDR.IsDebuffDR(this))
            || (owner.HasState(EFightState.BuffDR) && effect.BfType == EffectType.Add && EffBuffDR.IsBuffDR(this))
            || (owner.HasState(EFightState.ImmuneFromOne) && EffImmuneFromOne.IsImmunsFromOne(this, effect))
            || ImmuneState?.Contains((long)effect.SkillEffectType) == true
            || IsKindResisted((long)effect.SkillEffectType);
    }

    private bool IsKindResisted(long kind)
    {
        for (var i = 0; i < ImmuneStateDic.Count; i++)
        {
            var kinds = ImmuneStateDic.Values[i];
            for (var k = 0; k < kinds.Count; k++)
            {
                // The chance is rolled only for a matching kind whose buff is still present. A
                // failed roll moves on, so a later buff may still resist.
                if (kinds[k] != kind || GetEffect(ImmuneStateDic.Keys[i]) is not EffBuffTypeDR buff || !buff.CheckRate()) continue;
                buff.MinusTriggerCount();
                return true;
            }
        }
        return false;
    }

    /// <summary>Whether a buff has sent the effect to somebody else. A moved effect isn't caught again.</summary>
    private bool IsCaught(BaseEffect effect)
    {
        if (effect.IsTrans) return false;

        for (var i = 0; i < lstReboundBuff.Count && effect is not EffReboundBuff; i++)
        {
            // The reference is taken before the attempt, because what the move sets off may end
            // the buff or shift the list, and the index could then name another one.
            var buff = new EffectRef(lstReboundBuff[i]);
            if (!lstReboundBuff[i].TryDoRebound(effect)) continue;
            buff.MinusTriggerCount();
            return true;
        }
        for (var i = 0; i < lstReplaceBuff.Count && effect is not EffReplaceBuff; i++)
        {
            var buff = new EffectRef(lstReplaceBuff[i]);
            if (!lstReplaceBuff[i].TryDoReplace(effect)) continue;
            buff.MinusTriggerCount();
            return true;
        }
        return false;
    }

    /// <summary>
    /// Effects that stand alone have keys of their own, so the row's key can't find them and all
    /// are searched. If authors 7 and 9 both bring row 500, each stacks only on their own.
    /// </summary>
    private BaseEffect? FindOfAuthor(BaseEffect effect)
    {
        var effects = AllEffects.Values;
        for (var i = 0; i < effects.Count; i++)
        {
            if (effects[i].AloneSid == effect.AloneSid && effects[i].AuthorUid == effect.AuthorUid) return effects[i];
        }
        return null;
    }
}
