namespace Engine.Objects;

/// <summary>Orders the frame hooks of a class; lower numbers run first, 0 is usual.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class RunOrderAttribute(int order) : Attribute
{
    public int Order => order;
}
