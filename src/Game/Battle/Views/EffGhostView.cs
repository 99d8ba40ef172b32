/// <summary>The fighter shines through like lamplight.</summary>
public sealed class EffGhostView() : EffMaterialView(BaseEffectViewDef.EffGhost, 0.7f, 1, 0.81f, 0.42f, isStill: false);
