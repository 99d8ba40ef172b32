/// <summary>Changes nothing by itself.</summary>
public sealed class EffSaveBuffID : BaseEffect;
