using System.Text;

namespace VantaSpace;

/// <summary>The update library's own log: to the console, to a file for each hour, or both. Off until the library is started for debugging.</summary>
public static class Log
{
    private const string VANTA_SDK_TAG = "VantaSDKLog:";

    private static readonly Lock lockObj = new();
    private static volatile bool enable;

    private static readonly Dictionary<LogType, string> Templates = new()
    {
        [LogType.Info] = "<color=#ffffff>{0}</color>",
        [LogType.Trace] = "<color=green>{0}</color>",
        [LogType.Warn] = "<color=yellow>{0}</color>",
        [LogType.Error] = "<color=#ff0000>{0}</color>",
        [LogType.Fatal] = "<color=#ff0000>{0}</color>",
    };

    public static string LogFileName => DateTime.Now.ToString("yyyyMMddHH");
    public static string CurrentTimeStr => DateTime.Now.ToString("yyyy-MM-dd HH:mm:ss");

    public static void EnableLog(bool flag) => enable = flag;

    public static void i(object log, LogDevice logDevice = LogDevice.Console) => Write(log, LogType.Info, logDevice);
    public static void t(object log, LogDevice logDevice = LogDevice.Console) => Write(log, LogType.Trace, logDevice);
    public static void w(object log, LogDevice logDevice = LogDevice.Console) => Write(log, LogType.Warn, logDevice);
    public static void e(object log, LogDevice logDevice = LogDevice.Console) => Write(log, LogType.Error, logDevice);
    public static void f(object log, LogDevice logDevice = LogDevice.Console) => Write(log, LogType.Fatal, logDevice);

    public static void Write(object log, LogType logType, LogDevice logDevice)
    {
        if (!enable) return;
        if (log is not string text)
        {
            GameConsole.Info(log?.ToString() ?? "");
            return;
        }
        lock (lockObj)
        {
            var line = $"[{CurrentTimeStr}] {text}\r\n";
            if (logDevice is LogDevice.Console or LogDevice.ConsoleAndFile)
                GameConsole.Info(VANTA_SDK_TAG + Templates.GetValueOrDefault(logType, Templates[LogType.Info]).Replace("{0}", line));
            if (logDevice is LogDevice.File or LogDevice.ConsoleAndFile) Append(LogFilePath(logType), line);
        }
    }

    /// <summary>The file of this hour; its folder is made when missing.</summary>
    public static string LogFilePath(LogType logType)
    {
        var folder = Path.Combine(Application.DataFolder, "Log");
        try
        {
            Directory.CreateDirectory(folder);
        }
        catch (Exception e)
        {
            GameConsole.Info($"Create Directory Failured\n{e.Message}\n{e.StackTrace}");
        }
        return Path.Combine(folder, LogFileName + ".txt");
    }

    private static void Append(string file, string line)
    {
        try
        {
            File.AppendAllText(file, line, new UTF8Encoding(false));
        }
        catch (Exception e)
        {
            GameConsole.Info($"Write Log Failured\n{e.Message}\n{e.StackTrace}");
        }
    }
}

public enum LogType { Info = 0, Trace = 1, Warn = 2, Error = 3, Fatal = 4 }

public enum LogDevice { Console = 0, File = 1, ConsoleAndFile = 2 }
