namespace Qorix.Log;

/// <summary>The logger library's front. Silent until it has a sink.</summary>
public static class Log
{
    private static ILogger? logger;

    public static void InitConsoleLogger() => logger ??= new EngineLogger();

    public static void Debug(string message) => logger?.Debug(message);
    public static void Info(string message) => logger?.Info(message);
    public static void Warning(string message) => logger?.Warning(message);
    public static void Error(string message) => logger?.Error(message);
}
