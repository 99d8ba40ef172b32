namespace TamselCore;

/// <summary>The comment that the export writes above the column.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ConfigCommentAttribute(string comment) : Attribute
{
    public string comment { get; } = comment;
}
