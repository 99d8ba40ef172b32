/// <summary>What tools call a stored field.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class LabelAttribute(string name) : Attribute
{
    public string Name => name;
}
