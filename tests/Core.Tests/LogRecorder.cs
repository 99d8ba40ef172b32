/*
 * Collects log texts for tests: the constructor sets the level and installs the recorder in the
 * process-wide Log, and Dispose switches logging off and takes the recorder out. One recorder
 * should therefore be gone before the next is made.
 */
using System.Collections.Concurrent;

namespace Core.Tests;

/// <summary>Keeps the first line of everything that is logged while it lives.</summary>
internal sealed class LogRecorder : LoggerUtility, IDisposable
{
    private readonly ConcurrentQueue<string> texts = new();

    public LogRecorder(Log.LogLevel level = Log.LogLevel.Warning)
    {
        Log.Level = level;
        Log.Init(this);
    }

    public string[] Texts => [.. texts];

    /// <summary>
    /// A text without a line break stays whole.
    /// </summary>
    public string[] Lines => Array.ConvertAll(Texts, text => text.Split('\n')[0]);

    public void Debug(string text) => texts.Enqueue(text);

    public void Info(string text) => texts.Enqueue(text);

    public void Warning(string text) => texts.Enqueue(text);

    public void Error(string text) => texts.Enqueue(text);

    public void Dispose()
    {
        Log.Level = Log.LogLevel.Off;
        Log.Init(null);
    }
}
