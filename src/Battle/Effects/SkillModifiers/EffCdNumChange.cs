using static BattleDef;

public sealed class EffCdNumChange : BaseEffect
{
    public double ChangeNum;
    public int SelectType;
    public HashSet<ESkillType>? setSkillPos;
    public HashSet<long>? setSkillId;
}
