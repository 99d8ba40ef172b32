using System.Text.RegularExpressions;

namespace Engine.Host;

/// <summary>The last stop of every log line; any thread.</summary>
public static partial class GameConsole
{
    private static readonly Lock Gate = new();

    /// <summary>On the writing thread.</summary>
    public static event Action<MessageKind, string, EngineObject?>? Written;

    /// <summary>Kinds up to this number pass.</summary>
    public static MessageKind Filter { get; set; } = MessageKind.Info;

    public static void Info(string text, EngineObject? about = null) => Write(MessageKind.Info, text, about);
    public static void Warning(string text, EngineObject? about = null) => Write(MessageKind.Warning, text, about);
    public static void Error(string text, EngineObject? about = null) => Write(MessageKind.Error, text, about);

    private static void Write(MessageKind kind, string text, EngineObject? about)
    {
        if (kind > Filter) return;
        var plain = text.Contains('<') ? Markup().Replace(text, "") : text;
        lock (Gate) (kind == MessageKind.Info ? Console.Out : Console.Error).WriteLine(plain);
        Written?.Invoke(kind, text, about);
    }

    [GeneratedRegex("</?(color|size|b|i)(=[^<>]*)?>")]
    private static partial Regex Markup();
}
