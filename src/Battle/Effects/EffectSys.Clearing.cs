/*
 * Ends groups of effects in two ways. The methods that choose by kind, class, last type, control
 * or list take their matches out of the indexes through Select, which gathers them in the shared
 * lstRemoveEffect, and then let ClearLstRemoveEffect end them, so none can be found while another
 * ends. ClearAloneEffect and ClearEach copy the effects instead and end them singly through
 * ClearEffect, checking before each that it is still there. A selection must be followed by
 * ClearLstRemoveEffect, or its effects are gone from the indexes without having ended. The bool
 * results are false whatever happened.
 */
using static BattleDef;

// Ends many effects at once: all that are selected leave before the first of them ends.
public sealed partial class EffectSys
{
    private static readonly EFightState[] Controls = [EFightState.Freeze, EFightState.Dizz, EFightState.Catch, EFightState.Control, EFightState.Fear];

    /// <summary>
    /// CheckAndClearAllControllEffect ends the kinds in this order, one whole kind before the next
    /// is looked up.
    /// </summary>
    private static readonly ESkillEffectType[] ControlKinds =
    [
        ESkillEffectType.EffDisse, ESkillEffectType.EffFreeze, ESkillEffectType.EffStone, ESkillEffectType.EffFear, ESkillEffectType.EffControl,
        ESkillEffectType.EffAtkDown, ESkillEffectType.EffDrag, ESkillEffectType.EffBlowFly, ESkillEffectType.EffCatchByAttacker,
        ESkillEffectType.EffCatchByBullet, ESkillEffectType.EffCatchFly,
    ];

    public bool ClearSkillEffectType(ESkillEffectType typeID, bool isDispel, BaseEffect? sourcEffect)
    {
        var effects = AllEffects.Values;
        // The walk runs backwards because Select removes entries from the map being walked.
        // ClearLstRemoveEffect ends the last selected first, so with matches A, B, C the selection
        // is C, B, A and the ending order A, B, C.
        for (var i = effects.Count - 1; i >= 0; i--)
        {
            // IsDispel on an effect marks one that a dispel has to spare; an ordinary clearing
            // takes it too.
            if (effects[i].SkillEffectType == typeID && !(isDispel && effects[i].IsDispel)) Select(effects[i]);
        }
        ClearLstRemoveEffect(isDispel, false, sourcEffect);
        return false;
    }

    public bool ClearSkillEffectTypeExcept(ESkillEffectType typeID, long exceptSid, bool isDispel)
    {
        var effects = AllEffects.Values;
        for (var i = effects.Count - 1; i >= 0; i--)
        {
            if (effects[i].SkillEffectType == typeID && effects[i].Sid != exceptSid && !(isDispel && effects[i].IsDispel))
                Select(effects[i]);
        }
        ClearLstRemoveEffect(isDispel, false, null);
        return false;
    }

    public bool ClearEffectLastType(EffectLastType lastType)
    {
        var effects = AllEffects.Values;
        for (var i = effects.Count - 1; i >= 0; i--)
        {
            if (effects[i].ContainsLastType(lastType)) Select(effects[i]);
        }
        ClearLstRemoveEffect(false, false, null);
        return false;
    }

    /// <summary>Ends the listed effects that are still here.</summary>
    public void ClearEffectLst(List<BaseEffect> effectLst, bool isNoEndEvent)
    {
        for (var i = 0; i < effectLst.Count; i++)
        {
            // Comparing the object and not only the key skips an effect whose key another now
            // holds. It also makes duplicates harmless: once selected, the effect is no longer
            // held.
            if (Holds(effectLst[i])) Select(effectLst[i]);
        }
        ClearLstRemoveEffect(false, isNoEndEvent, null);
    }

    /// <summary>Ends so many neighbours of that class, from a random one on; all of them for a count below 1.</summary>
    public bool ClearEffectType(EffectType BfType, bool isDispel, int count, BaseEffect? sourcEffect)
    {
        if (TypeDic.TryGetValue(BfType, out var alike))
        {
            // The candidates are copied because Select removes from the very index that is read
            // here.
            var candidates = Scene.Pool.Create<EffectList>();
            for (var i = 0; i < alike.Count; i++)
            {
                if (!(isDispel && alike.Values[i].IsDispel)) candidates.Add(alike.Values[i]);
            }
            SelectFromRandom(candidates, count);
            Scene.Pool.Release(candidates);
        }
        ClearLstRemoveEffect(isDispel, false, sourcEffect);
        return false;
    }

    /// <param name="isDispel">Spares what can't be dispelled.</param>
    /// <param name="count">How many, from a random one on; below 1 all.</param>
    /// <param name="sourcEffect">The dispelling effect.</param>
    /// <param name="dispelType">0 all control, 1 the hard kind, 2 the soft kind.</param>
    public bool ClearEffectControl(bool isDispel, int count, BaseEffect? sourcEffect, int dispelType)
    {
        var candidates = Scene.Pool.Create<EffectList>();
        var effects = AllEffects.Values;
        for (var i = 0; i < effects.Count; i++)
        {
            // The hard kind is Force and the soft kind Soft. Any other number matches nothing, so
            // nothing ends.
            var isMeant = dispelType switch
            {
                0 => effects[i].ControlType is EffectControlType.Force or EffectControlType.Soft,
                1 => effects[i].ControlType == EffectControlType.Force,
                2 => effects[i].ControlType == EffectControlType.Soft,
                _ => false,
            };
            if (isMeant && !(isDispel && effects[i].IsDispel)) candidates.Add(effects[i]);
        }
        SelectFromRandom(candidates, count);
        Scene.Pool.Release(candidates);
        ClearLstRemoveEffect(isDispel, false, sourcEffect);
        return false;
    }

    /// <summary>Ends every effect of that row.</summary>
    public void ClearAloneEffect(long AloneSid, bool isDispel, BaseEffect? sourcEffect)
    {
        var effects = Scene.Pool.Create<EffectList>();
        GetAllAloneEffect(effects, AloneSid);
        // Ending one effect may end the dispelling effect as well. From then on null is passed,
        // and ClearEffect takes the skill data of the ended effect as the cause.
        var source = new EffectRef(sourcEffect);
        for (var i = 0; i < effects.Count; i++)
        {
            if (effects.IsLive(i) && Holds(effects[i]))
                ClearEffect(effects[i].Sid, isDispel, false, false, source.IsLive ? sourcEffect : null);
        }
        Scene.Pool.Release(effects);
    }

    /// <summary>Ends everything but missiles and summons.</summary>
    public void ClearSettlementEffect() => ClearEach(effect => effect.BfType is not (EffectType.Missle or EffectType.Summon), false);

    public void ClearAll(bool isExitFight) => ClearEach(_ => true, isExitFight);

    /// <summary>Ends everything; the excluded key spares nothing.</summary>
    public void ClearAllTimeEffect(long excludeSid) => ClearAll(false);

    /// <summary>Frees a fighter who is under control.</summary>
    public void CheckAndClearAllControllEffect()
    {
        if (!BindSceneObject.HasState(EFightState.Stone, Controls)) return;

        foreach (var kind in ControlKinds) ClearSkillEffectType(kind, false, null);
    }

    /// <summary>
    /// Works on a copy, since each end may remove or add effects. Those removed meanwhile are
    /// skipped, and those added meanwhile aren't in the copy and stay. When the battle is being
    /// left, ClearEffect raises no end events and starts no follow-ups.
    /// </summary>
    private void ClearEach(Predicate<BaseEffect> isMeant, bool isExitFight)
    {
        if (AllEffects.Count == 0) return;

        var effects = Scene.Pool.Create<EffectList>();
        effects.AddRange(AllEffects.Values);
        for (var i = 0; i < effects.Count; i++)
        {
            // IsLive is asked first, because an object that has gone back to the pool may no
            // longer be the effect that was copied.
            if (effects.IsLive(i) && Holds(effects[i]) && isMeant(effects[i])) ClearEffect(effects[i].Sid, false, false, isExitFight);
        }
        Scene.Pool.Release(effects);
    }

    /// <summary>
    /// Selects neighbours in a circle from a random start. With 5 candidates, a start of 13 and a
    /// count of 3, the indexes are 3, 4 and 0.
    /// </summary>
    private void SelectFromRandom(EffectList candidates, int count)
    {
        if (candidates.Count == 0) return;

        var start = Scene.Random.randomInt();
        // The cap at the number of candidates keeps the circle from reaching one twice.
        var limit = count >= 1 ? Math.Min(count, candidates.Count) : candidates.Count;
        // The sum is made in long, as a start near the top of int would overflow when k is added.
        for (var k = 0; k < limit; k++) Select(candidates[(int)(((long)start + k) % candidates.Count)]);
    }

    private void Select(BaseEffect effect)
    {
        // Leaving the indexes at once means that no later selection can pick the effect again.
        TakeOut(effect);
        lstRemoveEffect.Add(effect);
    }
}
