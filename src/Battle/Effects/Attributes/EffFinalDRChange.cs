using static BattleDef;

public sealed class EffFinalDRChange : BaseEffect
{
    public long DRChange;
    public List<ESkillType>? setSkillPos;
}
