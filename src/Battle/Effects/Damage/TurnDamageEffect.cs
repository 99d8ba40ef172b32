/// <summary>A hit by what another effect has stored. It sets off no skills.</summary>
public abstract class TurnDamageEffect : BaseDamageEffect
{
    public double Percent;

    /// <summary>None without a store.</summary>
    protected abstract long? Stored { get; }

    public override void InitBegin()
    {
        base.InitBegin();
        isDispatchPassiveSkillEvent = false;
    }

    /// <summary>With nothing stored it is over.</summary>
    public override double CaculateDmg1_2(int diff)
    {
        var damage = Percent * (Stored ?? 0);
        if (BattleUtils.EqualDouble(damage, 0)) EndSelf();
        return damage;
    }
}
