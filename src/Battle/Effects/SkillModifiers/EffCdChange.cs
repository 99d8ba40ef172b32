using static BattleDef;

public sealed class EffCdChange : BaseEffect
{
    public double ChangePercent;
    public int SelectType;
    public HashSet<ESkillType>? setSkillPos;
    public HashSet<long>? setSkillId;
}
