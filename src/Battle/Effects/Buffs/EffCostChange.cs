/// <summary>Changes nothing by itself.</summary>
public sealed class EffCostChange : BaseEffect;
