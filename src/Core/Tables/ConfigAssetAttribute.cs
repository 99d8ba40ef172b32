namespace TamselCore;

/// <summary>Marks a text field whose values name assets.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ConfigAssetAttribute : Attribute;
