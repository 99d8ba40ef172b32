namespace Qorix.Log;

/// <summary>The logger library's way to the console: with the time, coloured by level.</summary>
public sealed class EngineLogger : ILogger
{
    private const string LOG_COLOR_KEY = "[{0}] <color=#{1}>{2}</color>";
    private const string LOG_COLOR_KEY_HEAD = "[{0}] <color=#{1}>";
    private const string LOG_COLOR_KEY_TAIL = "</color>";

    private static readonly string[] LOG_COLOR_LEVEL = ["949494", "5FA1E3", "D8C10B", "E53D3D"];

    public void Debug(string message) => GameConsole.Info(GetColorLog(message, 0));
    public void Info(string message) => GameConsole.Info(GetColorLog(message, 1));
    public void Warning(string message) => GameConsole.Warning(GetColorLog(message, 2));
    public void Error(string message) => GameConsole.Error(GetColorLog(message, 3));

    /// <summary>Of several lines only the first is coloured.</summary>
    public string GetColorLog(string message, int level)
    {
        var (time, color) = (DateTime.Now.ToString("HH:mm:ss fff"), LOG_COLOR_LEVEL[level]);
        var end = message.IndexOf('\n');
        return end < 0
            ? string.Format(LOG_COLOR_KEY, time, color, message)
            : string.Format(LOG_COLOR_KEY_HEAD, time, color) + message.Insert(end, LOG_COLOR_KEY_TAIL);
    }
}
