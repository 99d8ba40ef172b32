using static BattleDef;

// Ends effects. Each leaves all indexes first, so that what its end sets off can't reach it again.
public sealed partial class EffectSys
{
    private static readonly EFightState[] Controls = [EFightState.Freeze, EFightState.Dizz, EFightState.Catch, EFightState.Control, EFightState.Fear];

    private static readonly ESkillEffectType[] ControlKinds =
    [
        ESkillEffectType.EffDisse, ESkillEffectType.EffFreeze, ESkillEffectType.EffStone, ESkillEffectType.EffFear, ESkillEffectType.EffControl,
        ESkillEffectType.EffAtkDown, ESkillEffectType.EffDrag, ESkillEffectType.EffBlowFly, ESkillEffectType.EffCatchByAttacker,
        ESkillEffectType.EffCatchByBullet, ESkillEffectType.EffCatchFly,
    ];

    /// <summary>Ends the effect with that key, if there is one. The result means nothing.</summary>
    /// <param name="sid">The key of the effect.</param>
    /// <param name="isDispel">Somebody dispels it.</param>
    /// <param name="isFromOverride">A newer effect takes its place.</param>
    /// <param name="isExitFight">The battle is being left.</param>
    /// <param name="sourcEffect">The dispelling effect.</param>
    public bool ClearEffect(long sid, bool isDispel = false, bool isFromOverride = false, bool isExitFight = false, BaseEffect? sourcEffect = null)
    {
        if (!AllEffects.TryGetValue(sid, out var effect))
            return false;

        var cause = sourcEffect == null ? effect.data : sourcEffect.data;
        TakeOut(effect);
        if (effect.IsStarted)
            effect.BeforeEnd(isFromOverride);
        if (isExitFight)
        {
            if (effect.IsStarted)
                effect.OnExEnd();
            effect.Clear();
            effect.OverlayCount = 0;
        }
        else
        {
            End(effect);
            if (!isFromOverride)
                AnnounceEnd(effect, isDispel, cause);
        }
        GiveBack(effect);
        return false;
    }

    /// <summary>Takes stacks off; the last one ends the effect.</summary>
    public void RemoveEffect(long sid, ushort overlayCount)
    {
        if (AllEffects.TryGetValue(sid, out var effect))
            SetStacks(effect, effect.OverlayCount - overlayCount);
    }

    /// <summary>Takes stacks off, or adds them for a negative number.</summary>
    public void ChangeEffect(long sid, int overlayCount)
    {
        if (AllEffects.TryGetValue(sid, out var effect))
            SetStacks(effect, Math.Min(effect.OverlayCount - overlayCount, effect.OverlayMax));
    }

    public bool ClearSkillEffectType(ESkillEffectType typeID, bool isDispel, BaseEffect? sourcEffect)
    {
        var effects = AllEffects.Values;
        for (var i = effects.Count - 1; i >= 0; i--)
        {
            if (effects[i].SkillEffectType == typeID && !(isDispel && effects[i].IsDispel))
                Select(effects[i]);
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
            if (effects[i].ContainsLastType(lastType))
                Select(effects[i]);
        }
        ClearLstRemoveEffect(false, false, null);
        return false;
    }

    /// <summary>Ends the listed effects that are still here.</summary>
    public void ClearEffectLst(List<BaseEffect> effectLst, bool isNoEndEvent)
    {
        for (var i = 0; i < effectLst.Count; i++)
        {
            if (Holds(effectLst[i]))
                Select(effectLst[i]);
        }
        ClearLstRemoveEffect(false, isNoEndEvent, null);
    }

    /// <summary>Ends so many neighbours of that class, from a random one on; all of them for a count below 1.</summary>
    public bool ClearEffectType(EffectType BfType, bool isDispel, int count, BaseEffect? sourcEffect)
    {
        if (TypeDic.TryGetValue(BfType, out var alike))
        {
            var candidates = Scene.Pool.Create<EffectList>();
            for (var i = 0; i < alike.Count; i++)
            {
                if (!(isDispel && alike.Values[i].IsDispel))
                    candidates.Add(alike.Values[i]);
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
            var isMeant = dispelType switch
            {
                0 => effects[i].ControlType is EffectControlType.Force or EffectControlType.Soft,
                1 => effects[i].ControlType == EffectControlType.Force,
                2 => effects[i].ControlType == EffectControlType.Soft,
                _ => false,
            };
            if (isMeant && !(isDispel && effects[i].IsDispel))
                candidates.Add(effects[i]);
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
        if (!BindSceneObject.HasState(EFightState.Stone, Controls))
            return;

        foreach (var kind in ControlKinds)
            ClearSkillEffectType(kind, false, null);
    }

    /// <summary>Remembers what an effect was before its stacks are replaced.</summary>
    public void RecordBuff(BaseEffect effect)
    {
        if (!BindSceneObject.OverLayClearBuffDatas.TryGetValue(effect.Sid, out var records))
            BindSceneObject.OverLayClearBuffDatas.Add(effect.Sid, records = Scene.Pool.Create<EffectTemporaryDataList>());

        var record = Scene.Pool.Create<EffectTemporaryData>();
        record.AuthorUid = effect.AuthorUid;
        record.OverlayCount = effect.OverlayCount;
        record.SkillEffectType = effect.SkillEffectType;
        record.CustomId = effect.CustomId;
        record.BfType = effect.BfType;
        record.ControlType = effect.ControlType;
        records.Add(record);
    }

    /// <summary>Forgets the newest record of the key.</summary>
    public void RemoveRecordBuff(long sid)
    {
        if (!BindSceneObject.OverLayClearBuffDatas.TryGetValue(sid, out var records) || records.Count == 0)
            return;

        var newest = records[records.Count - 1];
        records.lst.RemoveAt(records.Count - 1);
        Scene.Pool.Release(newest);
    }

    private void SetStacks(BaseEffect effect, int count)
    {
        effect.PrevOverlayCount = effect.OverlayCount;
        if (count < 1)
        {
            // The end takes back what the present stacks gave.
            ClearEffect(effect.Sid);
            return;
        }

        var use = new EffectRef(effect);
        effect.OverlayCount = count;
        effect.OnOverlayUpdate();
        if (use.IsLive)
            BindSceneObject.DispatchEvent(ESceneObjectViewEvent.EffectValueDownOverlay, effect);
    }

    private void ClearEach(Predicate<BaseEffect> isMeant, bool isExitFight)
    {
        if (AllEffects.Count == 0)
            return;

        var effects = Scene.Pool.Create<EffectList>();
        effects.AddRange(AllEffects.Values);
        for (var i = 0; i < effects.Count; i++)
        {
            if (effects.IsLive(i) && Holds(effects[i]) && isMeant(effects[i]))
                ClearEffect(effects[i].Sid, false, false, isExitFight);
        }
        Scene.Pool.Release(effects);
    }

    private void SelectFromRandom(EffectList candidates, int count)
    {
        if (candidates.Count == 0)
            return;

        var start = Scene.Random.randomInt();
        var limit = count >= 1 ? Math.Min(count, candidates.Count) : candidates.Count;
        for (var k = 0; k < limit; k++)
            Select(candidates[(int)(((long)start + k) % candidates.Count)]);
    }

    private void Select(BaseEffect effect)
    {
        TakeOut(effect);
        lstRemoveEffect.Add(effect);
    }

    private void TakeOut(BaseEffect effect)
    {
        AllEffects.Remove(effect.Sid);
        if (TypeAllEffect.TryGetValue(effect.TimeType, out var timed))
            timed.Remove(effect);
        if (TypeDic.TryGetValue(effect.BfType, out var alike))
            alike.Remove(effect.Sid);
    }

    /// <summary>Ends what was selected, the last selected first.</summary>
    private void ClearLstRemoveEffect(bool isDispel, bool isNoEndEvent, BaseEffect? sourcEffect)
    {
        if (lstRemoveEffect.Count == 0)
            return;

        var (hasSource, cause) = (sourcEffect != null, sourcEffect?.data);
        var effects = Scene.Pool.Create<EffectList>();
        effects.AddRange(lstRemoveEffect);
        lstRemoveEffect.Clear();
        for (var i = effects.Count - 1; i >= 0; i--)
        {
            var effect = effects[i];
            if (effect.IsStarted)
                effect.BeforeEnd(isNoEndEvent);
            End(effect);
            if (!isNoEndEvent)
                AnnounceEnd(effect, isDispel, hasSource ? cause : effect.data);
            GiveBack(effect);
        }
        Scene.Pool.Release(effects);
    }

    private void End(BaseEffect effect)
    {
        if (effect.IsStarted)
            effect.OnEnd();
        effect.Clear();
        effect.OverlayCount = 0;
        BindSceneObject.DispatchEvent(ESceneObjectEvent.EffectEnd, effect);
        BindSceneObject.DispatchEvent(ESceneObjectViewEvent.EffectEnd, effect);
    }

    private void AnnounceEnd(BaseEffect effect, bool isDispel, SkillData? cause)
    {
        if (isDispel)
        {
            Scene.Tell(BattleScene.EffectFate.Dispelled, effect);
            RememberDispelled(effect);
            StartPassiveSkill(ESkillTriggerTime.BuffDispel, cause);
        }
        effect.FireFollowUps(isDispel ? ESkillTriggerTime.EffDispel : ESkillTriggerTime.EndOfEff);
        if (!IsCast(effect))
            StartPassiveSkill(ESkillTriggerTime.DeleteBuff, effect.data);
    }

    private void RememberDispelled(BaseEffect effect)
    {
        var owner = BindSceneObject;
        owner.LastDispelEffectType = effect.SkillEffectType;
        owner.LastDispelEffectid = effect.AloneSid;
        owner.LastDispelEffectAuthorUid = effect.AuthorUid;
        owner.LastDispelEffectByType = effect.BfType;
        owner.LastDispelEffectControlType = effect.ControlType;
        owner.LastDispelEffectCustomId = effect.CustomId;
    }

    private void GiveBack(BaseEffect effect)
    {
        if (effect.Sid != 0)
            Scene.Pool.Release(effect);
    }
}
