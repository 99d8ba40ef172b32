/// <summary>The base of everything that heals.</summary>
public abstract class BaseHpRecoverEffect : BaseEffect
{
}
