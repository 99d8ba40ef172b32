namespace Engine.Templates;

/// <summary>A public field that is no stored member.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotStoredAttribute : Attribute;
