/// <summary>Flying. Whoever wants to know asks whether a fighter carries it.</summary>
public sealed class EffFly2 : BaseEffect;
