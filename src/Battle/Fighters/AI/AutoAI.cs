/// <summary>The player's fighters.</summary>
public sealed class AutoAI : CombatAI
{
}
