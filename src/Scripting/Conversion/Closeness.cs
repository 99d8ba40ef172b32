namespace Scripting.Conversion;

/// <summary>The lower the closer; the sum over all arguments chooses among overloads.</summary>
internal static class Closeness
{
    public const int None = -1, Same = 0, Base = 1, Interface = 8, Converted = 16, Printed = 24, Anything = 64;
}
