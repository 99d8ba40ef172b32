public class EffDamage : BaseDamageEffect
{
    public double SkillDmgR;
}
