using static BattleDef;

// Effects that last for a number of uses.
public abstract partial class BaseEffect
{
    public int GetOrignMaxTriggerCount() => (int)GetLastParameter(EffectLastType.CountOver);

    public int GetMaxTriggerCount() => ExtraCanTriggerCount + GetOrignMaxTriggerCount() + ExtraOverLimitCount;

    public int GetRemainTriggerCount() => GetMaxTriggerCount() - TriggerCount;

    /// <summary>Consumes one use. The last one ends the effect, unless its number of uses was lowered meanwhile.</summary>
    public void MinusTriggerCount()
    {
        if (!ContainsLastType(EffectLastType.CountOver)) return;

        TriggerCount++;
        if (BindSceneObject?.Effect == null || !FireFollowUps(ESkillTriggerTime.CountTrigger)) return;
        if (TriggerCount == GetMaxTriggerCount()) OnTriggerOver();
    }

    public void OnTriggerOver()
    {
        if (FireFollowUps(ESkillTriggerTime.CountOver)) BindSceneObject.Effect.ClearEffect(Sid);
    }

    /// <summary>Adds the follow-up effects of a moment, unless the battle is over. False: the effect has ended meanwhile.</summary>
    protected internal bool FireFollowUps(ESkillTriggerTime time, bool evenWhenOver = false)
    {
        if (ExtEffectsTriggerMode == null || (!evenWhenOver && Scene.Battle.BattleOver)) return true;

        var use = new EffectRef(this);
        BindSceneObject.Effect.AddEffectsByWeight(ExtEffectsTriggerMode, time, ExtEffects, EffectsTriggerWeight, EffectsTriggerTime, AuthorUid, data, this);
        return use.IsLive;
    }
}
