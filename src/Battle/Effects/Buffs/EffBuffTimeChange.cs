using static BattleDef;

public sealed class EffBuffTimeChange : BaseEffect
{
    public int ParamType;
    public long ChangePercent;
    public long ChangeCount;
    public EBuffLifeChangeType ChangeType;
    public long[]? effectIds;
    public ESkillEffectType[]? effectTypes;
    public EEffectTransType[]? transTypes;

    public static void DoChange(BaseEffect effect) { }
}
