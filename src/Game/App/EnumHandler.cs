/*
 * Reads the description attributes of enumeration members by reflection; the overloads with a type
 * parse the name first and throw when it is unknown.
 */
using System.Reflection;

namespace Game.App;

/// <summary>The texts that members of enumerations carry; empty where there is none.</summary>
public static class EnumHandler
{
    public static string GetDescription(Enum value) => Mark<EnumDescriptionAttribute>(value)?.Description ?? "";

    public static string GetDescription(Type type, string value) => GetDescription((Enum)Enum.Parse(type, value, ignoreCase: true));

    public static string GetExDescription(Enum value) => Mark<EnumExDescriptionAttribute>(value)?.ExDescription ?? "";

    public static string GetExDescription(Type type, string value) => GetExDescription((Enum)Enum.Parse(type, value, ignoreCase: true));

    private static T? Mark<T>(Enum value) where T : Attribute
    {
        ArgumentNullException.ThrowIfNull(value);
        // A value without a member of its own, such as an undefined number, finds no field and
        // gives null.
        return value.GetType().GetField(value.ToString())?.GetCustomAttribute<T>();
    }
}
