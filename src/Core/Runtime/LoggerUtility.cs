namespace TamselCore;

/// <summary>Where finished log texts go. Called from any thread.</summary>
public interface LoggerUtility
{
    void Debug(string text);

    void Info(string text);

    void Warning(string text);

    void Error(string text);
}
