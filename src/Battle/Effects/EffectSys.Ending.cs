using static BattleDef;

// Ends effects. Each leaves all indexes first, so that what its end sets off can't reach it again.
public sealed partial class EffectSys
{
    /// <summary>Ends the effect with that key, if there is one. The result means nothing.</summary>
    /// <param name="sid">The key of the effect.</param>
    /// <param name="isDispel">Somebody dispels it.</param>
    /// <param name="isFromOverride">A newer effect takes its place.</param>
    /// <param name="isExitFight">The battle is being left.</param>
    /// <param name="sourcEffect">The dispelling effect.</param>
    public bool ClearEffect(long sid, bool isDispel = false, bool isFromOverride = false, bool isExitFight = false, BaseEffect? sourcEffect = null)
    {
        if (!AllEffects.TryGetValue(sid, out var effect)) return false;

        var cause = sourcEffect == null ? effect.data : sourcEffect.data;
        TakeOut(effect);
        if (effect.IsStarted) effect.BeforeEnd(isFromOverride);
        if (isExitFight)
        {
            if (effect.IsStarted) effect.OnExEnd();
            effect.Clear();
            effect.OverlayCount = 0;
        }
        else
        {
            End(effect);
            if (!isFromOverride) AnnounceEnd(effect, isDispel, cause);
        }
        GiveBack(effect);
        return false;
    }

    /// <summary>Takes stacks off; the last one ends the effect.</summary>
    public void RemoveEffect(long sid, ushort overlayCount)
    {
        if (AllEffects.TryGetValue(sid, out var effect)) SetStacks(effect, effect.OverlayCount - overlayCount);
    }

    /// <summary>Takes stacks off, or adds them for a negative number.</summary>
    public void ChangeEffect(long sid, int overlayCount)
    {
        if (AllEffects.TryGetValue(sid, out var effect)) SetStacks(effect, Math.Min(effect.OverlayCount - overlayCount, effect.OverlayMax));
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
        if (!BindSceneObject.OverLayClearBuffDatas.TryGetValue(sid, out var records) || records.Count == 0) return;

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
        if (effect.IsStarted) effect.OnOverlayUpdate();
        if (use.IsLive) BindSceneObject.DispatchEvent(ESceneObjectViewEvent.EffectValueDownOverlay, effect);
    }

    private void TakeOut(BaseEffect effect)
    {
        AllEffects.Remove(effect.Sid);
        if (TypeAllEffect.TryGetValue(effect.TimeType, out var timed)) timed.Remove(effect);
        if (TypeDic.TryGetValue(effect.BfType, out var alike)) alike.Remove(effect.Sid);
    }

    /// <summary>Ends what was selected, the last selected first.</summary>
    private void ClearLstRemoveEffect(bool isDispel, bool isNoEndEvent, BaseEffect? sourcEffect)
    {
        if (lstRemoveEffect.Count == 0) return;

        var (hasSource, cause) = (sourcEffect != null, sourcEffect?.data);
        var effects = Scene.Pool.Create<EffectList>();
        effects.AddRange(lstRemoveEffect);
        lstRemoveEffect.Clear();
        for (var i = effects.Count - 1; i >= 0; i--)
        {
            var effect = effects[i];
            if (effect.IsStarted) effect.BeforeEnd(isNoEndEvent);
            End(effect);
            if (!isNoEndEvent) AnnounceEnd(effect, isDispel, hasSource ? cause : effect.data);
            GiveBack(effect);
        }
        Scene.Pool.Release(effects);
    }

    private void End(BaseEffect effect)
    {
        if (effect.IsStarted) effect.OnEnd();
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
        if (!IsCast(effect)) StartPassiveSkill(ESkillTriggerTime.DeleteBuff, effect.data);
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
        if (effect.Sid != 0) Scene.Pool.Release(effect);
    }
}
