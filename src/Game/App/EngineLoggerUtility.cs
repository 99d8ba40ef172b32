namespace Game.App;

/// <summary>Writes the log into the console. Only lines that hold the filter text pass; errors always do.</summary>
public sealed class EngineLoggerUtility(string filterString) : LoggerUtility
{
    public void Debug(string text) => Info(text);

    public void Info(string text)
    {
        if (text.Contains(filterString)) GameConsole.Info(text);
    }

    public void Warning(string text)
    {
        if (text.Contains(filterString)) GameConsole.Warning(text);
    }

    public void Error(string text) => GameConsole.Error(text);
}
