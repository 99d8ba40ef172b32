namespace TamselCore;

/// <summary>Marks a field whose values are paths.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ConfigPathAttribute : Attribute;
