/// <summary>Changes nothing by itself.</summary>
public sealed class EffPsyDR : BaseEffect;
