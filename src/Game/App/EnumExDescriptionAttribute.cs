/*
 * Attaches a second text to an enumeration member for EnumHandler.GetExDescription.
 */
namespace Game.App;

[AttributeUsage(AttributeTargets.Field)]
public sealed class EnumExDescriptionAttribute(string exDescription) : Attribute
{
    public string ExDescription { get; } = exDescription;
}
