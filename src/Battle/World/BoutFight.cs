/// <summary>Two fighters that face each other in a bout.</summary>
public sealed class BoutFight
{
    public Fighter? Attack;
    public Fighter? Defend;
}
