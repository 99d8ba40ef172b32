using static BattleDef;

public sealed class EffBuffLifeChange : BaseEffect
{
    public double ChangeTime;
    public EBuffLifeChangeType ChangeType;
    public long[]? effectIds;
    public ESkillEffectType[]? effectTypes;
    public EEffectTransType[]? transTypes;
}
