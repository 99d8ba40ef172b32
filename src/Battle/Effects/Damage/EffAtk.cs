/// <summary>True damage: a part of the author's attack.</summary>
public sealed class EffAtk : BaseDamageEffect
{
    public double EffAtkPercent;

    public override void InitBegin()
    {
        base.InitBegin();
        isEffAtk = true;
    }

    public override double CaculateDmg1_2(int diff) => attackAtk * EffAtkPercent;
}
