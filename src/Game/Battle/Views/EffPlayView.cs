/// <summary>Plays an asset.</summary>
public sealed class EffPlayView : BaseEffectView;
