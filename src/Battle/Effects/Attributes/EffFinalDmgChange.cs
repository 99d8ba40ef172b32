using static BattleDef;

public sealed class EffFinalDmgChange : BaseEffect
{
    public long DmgChange;
    public List<ESkillType>? setSkillPos;
}
