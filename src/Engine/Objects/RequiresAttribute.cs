namespace Engine.Objects;

/// <summary>Adding the marked component adds the named one first, unless the node has one.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class RequiresAttribute(Type component) : Attribute
{
    public Type Component => component;
}
