/// <summary>The base of effects that move damage which somebody else has caused.</summary>
public abstract class BaseDamageTransEffect : BaseDamageEffect
{
}
