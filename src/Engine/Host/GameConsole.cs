/*
 * Takes a line from Info, Warning or Error through the filter, the count of faults and the removal
 * of markup to the program's output, then to the listeners of Written. Gate guards the count and
 * the output; listeners run outside it, on the thread that wrote the line.
 */
using System.Text.RegularExpressions;

namespace Engine.Host;

/// <summary>The last stop of every log line; any thread.</summary>
public static partial class GameConsole
{
    /// <summary>Warnings and errors in a minute: any number of broken things may come at once, and each has its lines.</summary>
    private const int MostFaults = 50_000;

    private static readonly Lock Gate = new();
    private static long minute;
    private static int faults;

    /// <summary>On the writing thread.</summary>
    public static event Action<MessageKind, string, EngineObject?>? Written;

    /// <summary>Kinds up to this number pass.</summary>
    public static MessageKind Filter { get; set; } = MessageKind.Info;

    public static void Info(string text, EngineObject? about = null) => Write(MessageKind.Info, text, about);
    public static void Warning(string text, EngineObject? about = null) => Write(MessageKind.Warning, text, about);
    public static void Error(string text, EngineObject? about = null) => Write(MessageKind.Error, text, about);

    internal static void Reset()
    {
        lock (Gate) faults = 0;
    }

    private static void Write(MessageKind kind, string text, EngineObject? about)
    {
        // Lower numbers are graver: with the filter at Warning (2), Info (3) is dropped and Error
        // (0) passes. Dropped lines are not counted as faults.
        if (kind > Filter) return;
        var number = kind == MessageKind.Info ? 0 : CountFault();
        if (number > MostFaults) return;
        // Fault 49,999 still has its own text, 50,000 becomes this notice, and later ones vanish
        // until the minute changes. Info has number 0 and never gets here.
        if (number == MostFaults) text = "There are too many faults: the others of this minute are left out";
        var plain = text.Contains('<') ? Markup().Replace(text, "") : text;
        Print(kind, plain);
        // Listeners get the text with its markup; only the printed line is plain.
        foreach (var listener in Delegate.EnumerateInvocationList(Written)) Tell(listener, kind, text, about);
    }

    private static int CountFault()
    {
        lock (Gate)
        {
            // Minutes are counted from the start of the system, not from the first fault, so a new
            // count may begin seconds after one.
            var now = Environment.TickCount64 / 60_000;
            if (minute != now) (minute, faults) = (now, 0);
            return ++faults;
        }
    }

    private static void Tell(Action<MessageKind, string, EngineObject?> listener, MessageKind kind, string text, EngineObject? about)
    {
        try
        {
            listener(kind, text, about);
        }
        catch (Exception e)
        {
            // Goes straight to Print: Error would call the failing listener again, without end.
            Print(MessageKind.Error, $"A listener of the console has failed: {e}");
        }
    }

    private static void Print(MessageKind kind, string text)
    {
        lock (Gate) (kind == MessageKind.Info ? Console.Out : Console.Error).WriteLine(text);
    }

    /// <summary>
    /// Takes out "&lt;color=red&gt;" and "&lt;/b&gt;" but leaves "&lt;br&gt;", as only "=" or
    /// "&gt;" may follow the name.
    /// </summary>
    [GeneratedRegex("</?(color|size|b|i)(=[^<>]*)?>")]
    private static partial Regex Markup();
}
