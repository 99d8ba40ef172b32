namespace Engine.Templates;

/// <summary>
/// Steers the program: made by the program itself and by the content that it carries. Templates of bundles, which also come from outside,
/// cannot name it.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class OwnContentOnlyAttribute : Attribute;
