/*
 * Writes the finished texts of Log to standard output, errors included. The level shows only in
 * the prefix that Log put in front, and as those texts already end in a line break, a blank line
 * follows each entry.
 */
namespace TamselCore;

public sealed class ConsoleLogger : LoggerUtility
{
    public void Debug(string text) => Console.WriteLine(text);

    public void Info(string text) => Console.WriteLine(text);

    public void Warning(string text) => Console.WriteLine(text);

    public void Error(string text) => Console.WriteLine(text);
}
