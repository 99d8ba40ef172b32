/// <summary>The base of all shields. A fighter's shields form one pool; each is charged with its part afterwards.</summary>
public abstract class BaseGuardEffect : BaseEffect
{
    public Fighter? Defense;
    public double attackAtk;
    public long guardDmgPer;
    public long guardDmgDR;
    public long guardDmgCur;
    public double DmgDR;
    public long RemainGuard;

    /// <summary>The capacity of one stack.</summary>
    public virtual long CaculateDmgDR() => 0;
}
