namespace Battle.Tests.Harness;

/// <summary>
/// Collects the errors that the code under test logs. Tests that use it belong to the collection "log", which runs alone.
/// </summary>
public sealed class LogLines : LoggerUtility, IDisposable
{
    private readonly Log.LogLevel level = Log.Level;

    public LogLines()
    {
        Log.Init(this);
        Log.Level = Log.LogLevel.Error;
    }

    public List<string> Errors { get; } = [];

    public void Debug(string text) { }

    public void Info(string text) { }

    public void Warning(string text) { }

    public void Error(string text)
    {
        lock (Errors)
            Errors.Add(text);
    }

    public void Dispose()
    {
        Log.Level = level;
        Log.Init(null);
    }
}

[CollectionDefinition("log", DisableParallelization = true)]
public sealed class LogCollection;
