using static BattleDef;

public sealed partial class EffectSys
{
    public bool ClearEffect(long sid, bool isDispel = false, bool isFromOverride = false, bool isExitFight = false, BaseEffect? sourcEffect = null) => false;

    public void RemoveEffect(long sid, ushort overlayCount) { }

    public void ChangeEffect(long sid, int overlayCount) { }

    public bool ClearSkillEffectType(ESkillEffectType typeID, bool isDispel, BaseEffect? sourcEffect) => false;

    public bool ClearSkillEffectTypeExcept(ESkillEffectType typeID, long exceptSid, bool isDispel) => false;

    public bool ClearEffectLastType(EffectLastType lastType) => false;

    public void ClearEffectLst(List<BaseEffect> effectLst, bool isNoEndEvent) { }

    public bool ClearEffectType(EffectType BfType, bool isDispel, int count, BaseEffect? sourcEffect) => false;

    public bool ClearEffectControl(bool isDispel, int count, BaseEffect? sourcEffect, int dispelType) => false;

    public void ClearAloneEffect(long AloneSid, bool isDispel, BaseEffect? sourcEffect) { }

    public void ClearSettlementEffect() { }

    public void ClearAll(bool isExitFight) { }

    public void ClearAllTimeEffect(long excludeSid) { }

    public void CheckAndClearAllControllEffect() { }

    public void RecordBuff(BaseEffect effect) { }

    public void RemoveRecordBuff(long sid) { }
}
