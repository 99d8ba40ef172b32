/*
 * Attaches a text to an enumeration member, which EnumHandler.GetDescription reads.
 */
namespace Game.App;

[AttributeUsage(AttributeTargets.Field)]
public sealed class EnumDescriptionAttribute(string description) : Attribute
{
    public string Description { get; } = description;
}
