/// <summary>The fighter can be seen through.</summary>
public sealed class EffTranslucentView() : EffMaterialView(BaseEffectViewDef.EffTranslucent, 0.5f, 1, 1, 1, isStill: false);
