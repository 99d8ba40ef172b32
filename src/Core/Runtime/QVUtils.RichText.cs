namespace TamselCore;

/// <summary>Rich-text tags, as the text widgets read them.</summary>
public static partial class QVUtils
{
    /// <summary>Whether the colour operations write colour tags.</summary>
    public static bool use_color = true;

    public static string format(string? str, params object?[]? param) =>
        param is { Length: > 0 } ? string.Format(str ?? "", param) : str ?? "";

    public static string bold(string? val, params object?[] args) => $"<b>{format(val, args)}</b>";

    public static string italic(string? val, params object?[] args) => $"<i>{format(val, args)}</i>";

    public static string size(string? val, int size, params object?[] args) => $"<size={size}>{format(val, args)}</size>";

    /// <summary>Without colours the text stays as it is, its placeholders too.</summary>
    public static string color(string? val, string color, params object?[] args) =>
        use_color ? Tag(color, format(val, args)) : val ?? "";

    public static string color<T>(T val, string color) => Paint(color, val?.ToString());

    public static string red(string? val, params object?[] args) => Paint("red", format(val, args));

    public static string red<T>(T val) => Paint("red", val?.ToString());

    public static string green(string? val, params object?[] args) => Paint("green", format(val, args));

    public static string green<T>(T val) => Paint("green", val?.ToString());

    public static string yellow(string? val, params object?[] args) => Paint("yellow", format(val, args));

    public static string yellow<T>(T val) => Paint("yellow", val?.ToString());

    public static string lightblue(string? val, params object?[] args) => Paint("lightblue", format(val, args));

    public static string lightblue<T>(T val) => Paint("lightblue", val?.ToString());

    public static string orange(string? val, params object?[] args) => Paint("orange", format(val, args));

    public static string orange<T>(T val) => Paint("orange", val?.ToString());

    public static string cyan(string? val, params object?[] args) => Paint("cyan", format(val, args));

    public static string cyan<T>(T val) => Paint("cyan", val?.ToString());

    public static string teal(string? val, params object?[] args) => Paint("teal", format(val, args));

    public static string teal<T>(T val) => Paint("teal", val?.ToString());

    private static string Paint(string color, string? text) => use_color ? Tag(color, text) : text ?? "";

    private static string Tag(string color, string? text) => $"<color={color}>{text}</color>";
}
