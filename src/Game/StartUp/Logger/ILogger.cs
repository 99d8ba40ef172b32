namespace Qorix.Log;

/// <summary>Where the logger library's texts go.</summary>
public interface ILogger
{
    void Debug(string message);
    void Info(string message);
    void Warning(string message);
    void Error(string message);
}
