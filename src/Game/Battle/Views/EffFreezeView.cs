/// <summary>The fighter is frozen.</summary>
public sealed class EffFreezeView() : EffMaterialView(BaseEffectViewDef.EffFreeze, 0.5f, 1, 1, 1, isStill: true);
