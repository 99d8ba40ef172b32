namespace VantaSpace;

[AttributeUsage(AttributeTargets.Class)]
public sealed class VantaResTypeAttr(VantaResType type) : Attribute
{
    public VantaResType Type => type;
}

/// <summary>Made from a template of the built-in assets, or added to a new empty node.</summary>
public enum VantaResType { Template = 0, Node = 1 }
