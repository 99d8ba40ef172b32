/// <summary>The fighter has turned to stone.</summary>
public sealed class EffStoneView() : EffMaterialView(BaseEffectViewDef.EffStone, 0.5f, 1, 1, 1, isStill: true);
