/*
 * Filters log calls and passes finished texts to the sink. A call goes through only if its bit is
 * set in Level and Init has supplied a logger; the text is composed after both checks, so a
 * silenced call does not pay for a stack trace. Plain entries list the current call stack, while
 * those with an exception carry its message and its own trace. The settings are static and shared
 * by the whole process.
 */
using System.Diagnostics;
using System.Text;

namespace TamselCore;

/// <summary>The one log of the program: four levels, a mask, and one sink.</summary>
public static class Log
{
    public const uint LEVEL_MASK_DEBUG = 1;
    public const uint LEVEL_MASK_INFO = 2;
    public const uint LEVEL_MASK_WARNING = 4;
    public const uint LEVEL_MASK_ERROR = 8;

    private const string DebugPrefix = "Debug:";
    private const string InfoPrefix = "Info:";
    private const string WarningPrefix = "Waining:";
    private const string ErrorPrefix = "Error:";
    /// <summary>
    /// Searched as one string: a stack frame is left out when its method name occurs anywhere in
    /// it, whatever class it belongs to.
    /// </summary>
    private const string HiddenMethods = "HandleMessage,Debug,Info,Warning,Error,";

    private static LoggerUtility? _logger;

    /// <summary>
    /// Each level is a mask that includes the graver ones: Warning is 12, the error bit 8 plus the
    /// warning bit 4.
    /// </summary>
    public enum LogLevel : uint
    {
        Off = 0,
        Error = 8,
        Warning = 12,
        Info = 14,
        Debug = 15,
        All = 65535,
    }

    public static LogLevel Level { get; set; } = LogLevel.Off;

    /// <summary>The wall clock of lines that name the time; a test can stop it.</summary>
    public static Func<DateTime> Clock { get; set; } = () => DateTime.Now;

    /// <summary>
    /// Null turns logging off, whatever the level.
    /// </summary>
    public static void Init(LoggerUtility? logger) => _logger = logger;

    public static bool IsDebug() => IsOn(LEVEL_MASK_DEBUG);

    public static bool IsInfo() => IsOn(LEVEL_MASK_INFO);

    public static void Debug(params string?[] parts)
    {
        // The pattern reads the field once into a local, so an Init(null) on another thread cannot
        // pull the logger away between check and call.
        if (IsOn(LEVEL_MASK_DEBUG) && _logger is { } logger) logger.Debug(Compose(DebugPrefix, parts));
    }

    /// <summary>
    /// Takes any objects, so an exception given here is written with its ToString, not through the
    /// exception form of Compose.
    /// </summary>
    public static void Info(params object?[] parts)
    {
        if (IsOn(LEVEL_MASK_INFO) && _logger is { } logger) logger.Info(Compose(InfoPrefix, parts));
    }

    public static void Warning(params string?[] parts)
    {
        if (IsOn(LEVEL_MASK_WARNING) && _logger is { } logger) logger.Warning(Compose(WarningPrefix, parts));
    }

    public static void Warning(Exception exception, params string?[] parts)
    {
        if (IsOn(LEVEL_MASK_WARNING) && _logger is { } logger) logger.Warning(Compose(WarningPrefix, exception, parts));
    }

    public static void Error(params string?[] parts)
    {
        if (IsOn(LEVEL_MASK_ERROR) && _logger is { } logger) logger.Error(Compose(ErrorPrefix, parts));
    }

    public static void Error(Exception exception, params string?[] parts)
    {
        if (IsOn(LEVEL_MASK_ERROR) && _logger is { } logger) logger.Error(Compose(ErrorPrefix, exception, parts));
    }

    /// <summary>
    /// Works whatever the level or sink: a false condition throws, with an empty message when info
    /// is null.
    /// </summary>
    public static void Assert(bool condition, object? info)
    {
        if (!condition) throw new ApplicationException(info?.ToString() ?? "");
    }

    private static bool IsOn(uint mask) => ((uint)Level & mask) != 0;

    private static string Compose(string prefix, object?[] parts)
    {
        var text = Join(prefix, parts);
        foreach (var frame in new StackTrace(true).GetFrames())
        {
            var method = frame.GetMethod();
            // The line number is 0 where no debug symbols are found; such frames are skipped, so
            // without symbols the entry is just the message. Frames of Log itself are dropped as
            // well.
            if (frame.GetFileLineNumber() != 0 && method != null && method.DeclaringType != typeof(Log)
                && !HiddenMethods.Contains(method.Name))
            {
                text.Append($"at {method.DeclaringType?.FullName}.{method.Name}")
                    .Append($"( in {frame.GetFileName()}:{frame.GetFileLineNumber()})\n");
            }
        }
        return text.ToString();
    }

    private static string Compose(string prefix, Exception exception, object?[] parts) =>
        Join(prefix, parts).AppendLine(exception.Message).AppendLine(exception.StackTrace).ToString();

    private static StringBuilder Join(string prefix, object?[] parts)
    {
        var text = new StringBuilder(prefix);
        foreach (var part in parts) text.Append(part);
        return text.Append('\n');
    }
}
