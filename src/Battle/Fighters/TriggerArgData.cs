/*
 * Keeps one received effect as plain values, so that skills can read them without the effect
 * itself. ParseData fills the object from the effect, CopyFrom takes the values of another one,
 * and BaseBattle.StartPassiveSkill hands such an object to the fighters' AIs. Dispose returns the
 * fields to neutral values; OnAwake sets nothing, so a new use counts on Dispose or a fresh fill.
 */
using static BattleDef;

/// <summary>The effect that somebody has just received, for the skills which that sets off. Valid while they run.</summary>
public sealed class TriggerArgData : IObjectPool
{
    public long LastAddEffectUid;
    public long LastAddEffectid;
    public ESkillEffectType LastAddEffectType;
    public long LastAddEffectAuthorUid;
    public EffectType LastAddEffectByType;
    public EffectControlType LastAddEffectControlType;
    public int[]? LastAddEffectCustomId;

    public void ParseData(BaseEffect effect)
    {
        LastAddEffectUid = effect.Sid;
        LastAddEffectid = effect.AloneSid;
        LastAddEffectType = effect.SkillEffectType;
        LastAddEffectAuthorUid = effect.AuthorUid;
        LastAddEffectByType = effect.BfType;
        LastAddEffectControlType = effect.ControlType;
        LastAddEffectCustomId = effect.CustomId;
    }

    public void CopyFrom(TriggerArgData other)
    {
        LastAddEffectUid = other.LastAddEffectUid;
        LastAddEffectid = other.LastAddEffectid;
        LastAddEffectType = other.LastAddEffectType;
        LastAddEffectAuthorUid = other.LastAddEffectAuthorUid;
        LastAddEffectByType = other.LastAddEffectByType;
        LastAddEffectControlType = other.LastAddEffectControlType;
        // Both objects now share one array: Dispose on either drops only its own reference, but a
        // changed element shows in both.
        LastAddEffectCustomId = other.LastAddEffectCustomId;
    }

    public void OnAwake()
    {
    }

    public void Dispose()
    {
        LastAddEffectUid = LastAddEffectid = LastAddEffectAuthorUid = 0;
        LastAddEffectType = ESkillEffectType.EffNone;
        LastAddEffectByType = EffectType.PuTong;
        LastAddEffectControlType = EffectControlType.Ignore;
        LastAddEffectCustomId = null;
    }
}
