namespace VantaSpace;

/// <summary>On a component singleton: the built-in template it is made from, or the name of its node.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class VantaResPathAttr(string path) : Attribute
{
    public string Path => path;
}
