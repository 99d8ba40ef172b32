using static BattleDef;

public sealed partial class EffectSys
{
    public BaseEffect? GetEffect(long sid) => AllEffects.TryGetValue(sid, out var effect) ? effect : null;

    public bool ContainsEffect(long sid) => false;

    public BaseEffect? GetAloneEffect(long sid, bool includeAll) => null;

    public BaseEffect? GetAloneEffectRandom(long sid) => null;

    public void GetAllAloneEffect(EffectList ret, long aloneSid) { }

    public int GetMissleCount(long sid) => 0;

    public BaseEffect? GetSkillEffectType(ESkillEffectType typeID) => null;

    public BaseEffect? GetSkillEffectType(ESkillEffectType typeID, long skillSid) => null;

    public BaseEffect? GetSkillEffectType(Func<long, BaseEffect, bool> predicate) => null;

    public void GetSkillEffectTypeLst(EffectList lstEffect, ESkillEffectType typeID) { }

    public void GetSkillEffectTransTypeLst(EffectList lstEffect, EEffectTransType typeID) { }

    public void GetDamageLst(EffectList lstEffect) { }

    public void GetBaseGuardEffects(EffectList lstEffect) { }

    public T? ContainsGetEffect<T>() where T : BaseEffect => null;

    public long Foreach(Action<BaseEffect>? pred) => 0;

    public int GetSummonRelativePositionIndex(long SummonSid, int Length) => 0;

    public void MinusTriggerCount(ESkillEffectType skillType) { }

    public void MinusTriggerCount(ESkillEffectType skillType, MinusTriggerEffectState state) { }

    public static bool GetTransCondition(BaseEffect effect, EEffectTransType[]? transTypes) => false;

    public static bool GetTransConditionType(BaseEffect effect, out EEffectTransType transType)
    {
        transType = default;
        return false;
    }

    public static bool HasAppointEffectId(Fighter fighter, long effectId) => false;

    public static BaseEffect? GetAppointEffect(Fighter fighter, long effectId) => null;

    public static bool HasAppointEffectType(Fighter fighter, ESkillEffectType effectType) => false;

    public static int GetAppointEffectOverlayCount(Fighter fighter, long effectId) => 0;

    public static int GetAppointEffectTypeOverlayCount(Fighter fighter, ESkillEffectType effectType) => 0;
}
