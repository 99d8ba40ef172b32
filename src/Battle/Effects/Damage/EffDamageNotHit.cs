/// <summary>A hit that sets off no skills.</summary>
public sealed class EffDamageNotHit : EffDamage
{
    public override void InitBegin()
    {
        base.InitBegin();
        isDispatchPassiveSkillEvent = false;
    }
}
