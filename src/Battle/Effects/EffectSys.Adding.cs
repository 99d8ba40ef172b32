/*
 * Takes an arriving effect into its owner's lists, or folds it into one already there, and tells
 * listeners and passive skills in a fixed order. AddNew checks, indexes, binds and, without a
 * delay, begins the effect; Stack raises the count and the time of the present one. Both then pass
 * through AnnounceAdded to StartFollowUps. As the pool reuses ended effects at once, an EffectRef
 * is taken before calling out and asked again afterwards.
 */
using static BattleDef;

// What happens when an effect is added: as a new one, or as stacks of one that is there. Skills and other effects run in the
// middle of it and may end the effect; then nothing more is told of it.
public sealed partial class EffectSys
{
    private bool Stack(BaseEffect own, BaseEffect arriving)
    {
        // The same object may come in as both; releasing it then would hand a running effect back
        // to the pool.
        var isMerged = !ReferenceEquals(own, arriving);
        if (isMerged)
        {
            RecordBuff(own);
            Scene.Pool.Release(arriving);
        }

        own.OverlayTime = own.GetRealTime();
        // Adds the initial duration to the present one: 5 becomes 10, then 15 with the next stack.
        if (own.IsLastTimeOver && own.CoverType is EffectAdd.Extend or EffectAdd.ExtendAlone)
            own.SetLastParameter(own.GetLastParameter(EffectLastType.TimeOver) + own.GetBeginLastParameter(EffectLastType.TimeOver), EffectLastType.TimeOver);
        // Kept before the count rises, so the gain can be told: 4 stacks plus 3 with a maximum of
        // 5 leave 4 here and 5 below.
        own.PrevOverlayCount = own.OverlayCount;
        own.OverlayCount = Math.Min(own.OverlayCount + own.OnceCount, own.OverlayMax);
        if (own.EffectDelayTime == 0) own.IsBegin = true;

        var use = new EffectRef(own);
        // An effect that has not started only counts its stacks; Begin takes them over.
        if (own.IsStarted) own.OnOverlayUpdate();
        // True even though the effect is gone, since the arrival has been dealt with.
        if (!use.IsLive) return true;
        BindSceneObject.DispatchEvent(ESceneObjectViewEvent.EffectValueOverlay, own);
        if (!use.IsLive) return true;
        SortByRemainingTime(own, ByRemainingTime);
        StartPassiveSkill(ESkillTriggerTime.BuffOverlayChange, own.data);
        if (!use.IsLive || !ContainsEffect(own.Sid)) return true;

        Bind(own);
        if (own.IsChild) own.parent?.AddClearChildOnEnd(own.Sid);
        if (IsCast(own) || AnnounceAdded(own, false, isMerged)) StartFollowUps(own);
        return true;
    }

    private bool AddNew(BaseEffect effect, bool isRecorded)
    {
        if (!effect.Check()) return Refuse(effect);
        effect.Attack = effect.AuthorUid == 0 ? null : Scene.GetSceneObject<Fighter>(effect.AuthorUid);
        // Uid 0 means no author and is accepted; any other uid must lead to a fighter.
        if (effect.AuthorUid != 0 && effect.Attack == null) return Refuse(effect);

        effect.BeginTime = effect.OverlayTime = Scene.Time;
        // Added at time 10 with a delay of 2, the effect has BeginTime 12 and OverlayTime 10.
        if (BattleUtils.Greater(effect.DelayTime, 0)) effect.BeginTime += effect.DelayTime;
        JoinStillFrame(effect);
        // Listed and bound before it begins, so that what OnBegin sets off can already find it.
        Index(effect);
        Bind(effect);

        var use = new EffectRef(effect);
        if (BattleUtils.EqualDouble(effect.EffectDelayTime, 0) && !Begin(effect, true)) return true;
        BindSceneObject.DispatchEvent(ESceneObjectEvent.EffectBegin, effect);
        if (!use.IsLive) return true;
        BindSceneObject.DispatchEvent(ESceneObjectViewEvent.EffectBegin, effect);
        if (!use.IsLive) return true;
        SortByRemainingTime(effect, ByExactRemainingTime);
        if (effect.CoverType is EffectAdd.Overlays or EffectAdd.Extend or EffectAdd.OverlaysAlone or EffectAdd.ExtendAlone)
            StartPassiveSkill(ESkillTriggerTime.BuffOverlayChange, effect.data);
        // Without an author there is no announcement and there are no follow-ups.
        if (!use.IsLive || effect.AuthorUid == 0) return true;

        if (effect.IsChild) effect.parent?.AddClearChildOnEnd(effect.Sid);
        if (IsCast(effect) || AnnounceAdded(effect, true, isRecorded)) StartFollowUps(effect);
        return true;
    }

    /// <summary>What joins a still frame waits, unless its owner acts in it.</summary>
    private void JoinStillFrame(BaseEffect effect)
    {
        if (!Scene.Battle.IsInStillFrame()) return;
        // Both must hold, the effect allowed in still frames and its owner acting; otherwise its
        // pause starts now.
        if (!effect.IsDisableInStill && BindSceneObject.IsInStillFrame) effect.CreateInStillTurn = Scene.Battle.StillTurn;
        else effect.PauseTime = Scene.Time;
    }

    /// <summary>
    /// Three indexes hold the same effect, by Sid, by time type and by BfType, and must be kept in
    /// step.
    /// </summary>
    private void Index(BaseEffect effect)
    {
        AllEffects.Add(effect.Sid, effect);
        if (!TypeAllEffect.TryGetValue(effect.TimeType, out var timed)) TypeAllEffect.Add(effect.TimeType, timed = []);
        timed.Add(effect);
        if (!TypeDic.TryGetValue(effect.BfType, out var alike))
            TypeDic.Add(effect.BfType, alike = new FastIterationDictionary<long, BaseEffect>());
        alike.Add(effect.Sid, effect);
    }

    private void Bind(BaseEffect effect)
    {
        if (effect.BindParentSid < 1)
        {
            if (effect.BindClearOnEnd) effect.SetBindEffectParent();
            return;
        }
        // The parent is sought among the author's effects, not the owner's; if it is not there,
        // the effect stays unbound.
        if (effect.AuthorUid == 0 || Scene.GetSceneObject(effect.AuthorUid)?.Effect?.GetEffect(effect.BindParentSid) is not { } bound)
            return;

        bound.AddBindEffectOnEnd(BindSceneObject.Uid, effect.Sid);
        effect.Inherit(bound);
        if (effect.BindClearOnEnd) effect.SetBindEffectChild(effect.AuthorUid, bound.Sid);
    }

    /// <summary>False: the effect has ended meanwhile.</summary>
    private static bool Begin(BaseEffect effect, bool isNew)
    {
        var use = new EffectRef(effect);
        effect.LastEffectTime = effect.GetRealTime();
        // Set before OnBegin, so that stacks arriving during it are passed to OnOverlayUpdate by
        // Stack.
        effect.IsStarted = true;
        effect.OnBegin();
        if (!use.IsLive) return false;
        effect.IsBegin = true;
        effect.PrevOverlayCount = effect.OverlayCount; // stacks that have come meanwhile have been told
        if (isNew) effect.OnOverlayUpdate();
        return use.IsLive;
    }

    /// <summary>Remembers what was added and sets off the skills that wait for it. False: the effect has ended meanwhile.</summary>
    private bool AnnounceAdded(BaseEffect effect, bool isNew, bool isRecorded)
    {
        var use = new EffectRef(effect);
        // Copied out first, as the object may belong to another effect once the skills below have
        // run.
        var (sid, skill, authorUid) = (effect.Sid, effect.data, effect.AuthorUid);
        RememberAdded(effect);
        var facts = Scene.Pool.Create<TriggerArgData>();
        facts.ParseData(effect);
        (BindSceneObject as Fighter)?.SetProp(EFightProp.LastEffectAuthor, authorUid, true, null, 0, true, null);
        Scene.GetSceneObject<Fighter>(authorUid)?.SetProp(EFightProp.LastEffectTarget, BindSceneObject.Uid, true, null, 0, true, null);
        if (use.IsLive) StartPassiveSkill(ESkillTriggerTime.AddBuff, skill, facts);
        if (use.IsLive && isNew) StartPassiveSkill(ESkillTriggerTime.AddBuffFresh, skill, facts);
        // Reached also when the effect has ended, so the borrowed facts return to the pool either
        // way.
        Scene.Pool.Release(facts);
        if (isRecorded) RemoveRecordBuff(sid);
        return use.IsLive;
    }

    /// <summary>
    /// Has to run before the skills start, so that they find this effect's values and not those of
    /// the one before.
    /// </summary>
    private void RememberAdded(BaseEffect effect)
    {
        var owner = BindSceneObject;
        owner.LastAddEffectType = effect.SkillEffectType;
        owner.LastAddEffectUid = effect.Sid;
        owner.LastAddEffectid = effect.AloneSid;
        owner.LastAddEffectAuthorUid = effect.AuthorUid;
        owner.LastAddEffectByType = effect.BfType;
        owner.LastAddEffectControlType = effect.ControlType;
        owner.LastAddEffectCustomId = effect.CustomId;
    }

    /// <summary>A damage effect brings its follow-ups with each hit instead.</summary>
    private static void StartFollowUps(BaseEffect effect)
    {
        if (effect.IsChild || effect.AuthorUid == 0) return;
        // The second set needs a true result from the first and an effect that has begun, so a
        // delayed one gets only BeginOfEff here.
        if (effect.FireFollowUps(ESkillTriggerTime.BeginOfEff, true) && effect.IsBegin && effect is not BaseDamageEffect)
            effect.FireFollowUps(ESkillTriggerTime.TakeEff, true);
    }

    /// <summary>Casts are effects too, but no buffs.</summary>
    private static bool IsCast(BaseEffect effect) =>
        effect.SkillEffectType is ESkillEffectType.EffDoSkillEffect or ESkillEffectType.EffDoPassiveSkillEffect;

    private void StartPassiveSkill(ESkillTriggerTime time, SkillData? skill, TriggerArgData? facts = null) =>
        Scene.Battle.StartPassiveSkill(time, BindSceneObject as Fighter, skill, facts);

    /// <summary>Of the effects that act on damage, the one that ends first acts first.</summary>
    private void SortByRemainingTime(BaseEffect changed, Comparison<BaseEffect> comparison)
    {
        if (changed.TimeType == EBufTimeType.OnDamage && TypeAllEffect.TryGetValue(EBufTimeType.OnDamage, out var list))
            QVUtils.BubbleSort(list, comparison);
    }

    /// <summary>
    /// Times that BattleUtils finds neither less nor greater count as equal, while the exact
    /// version below lets the smallest difference decide.
    /// </summary>
    private static int ByRemainingTime(BaseEffect a, BaseEffect b)
    {
        var (left, right) = (RemainingTime(a), RemainingTime(b));
        return BattleUtils.Less(left, right) ? -1 : BattleUtils.Greater(left, right) ? 1 : 0;
    }

    private static int ByExactRemainingTime(BaseEffect a, BaseEffect b) => RemainingTime(a).CompareTo(RemainingTime(b));

    /// <summary>
    /// With a duration of 5, an effect begun at 10 has 2 left at 13. While a delay still runs the
    /// result exceeds the duration: 7 at time 10 for a begin at 12.
    /// </summary>
    internal static double RemainingTime(BaseEffect effect) => effect.GetLastParameter(EffectLastType.TimeOver) - (effect.Scene.Time - effect.BeginTime);
}
