/// <summary>Asleep. Whoever wants to know asks whether a fighter carries it.</summary>
public sealed class EffSleep : BaseEffect;
