namespace Engine.Templates;

/// <summary>
/// On a class or struct: its values can be stored. On a property or a non-public field: it is a stored member.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class StoredAttribute : Attribute;
