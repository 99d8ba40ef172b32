using System.Globalization;
using Client.Scenes;
using Engine.Desktop.Window;
using Game.StartUp;

namespace Client;

/// <summary>Everything that can stand behind ./play. New switches and commands are lines of these two tables.</summary>
internal static class CommandLine
{
    private static readonly Switch[] Switches =
    [
        new("--seconds", "N", "play for N seconds, then end", (o, v) => o with { Seconds = Number(v) }),
        new("--picture", "FILE", "save the last picture as a PNG file; with --tour one for each step", (o, v) => o with { Picture = Path.GetFullPath(v) }),
        new("--scene", "NAME", "open this scene instead of the game", (o, v) => o with { Scene = DemoScenes.Check(v) }),
        new("--size", "WxH", "size of the window, 1280x720 by default", WithSize),
        new("--alone", "", "play without the game server", (o, _) => o with { Alone = true }),
        new("--update", "[URL]", "look for a newer version, at the sample server or at this address", (o, v) => o with { Updates = true, UpdateUrl = v }),
        new("--resources", "URL", "tell the game this address of its resources", (o, v) => o with { ResourceUrl = v }),
        new("--set", "NAME=VALUE", "change a setting of the launcher", WithSetting),
        new("--data", "FOLDER", "keep everything that this run writes in this folder", (o, v) => o with { Data = Path.GetFullPath(v) }),
        new("--page", "NAME", "begin with this screen or page, as in --page Town or --page Gallery/Lists", (o, v) => o with { Settings = o.Settings.SetItem(nameof(Launcher.StartPage), v) }),
        new("--tour", "[N]", "let the game play itself through its first screens, start again N times, then end", (o, v) => o with { Tour = v == "" ? 1 : (int)Number(v) }),
        new("--console", "", "show the developers' window: log, frame rate and a line that runs Lua", (o, _) => o with { Console = true }),
        new("--notch", "N", "keep N pixels at the sides free, as for a notch", (o, v) => o with { Notch = (int)Number(v) }),
    ];

    private static readonly Command[] Commands =
    [
        new("--help", "", "show this list", _ => ShowHelp()),
        new("battle", "FIGHT [--auto]", "run a fight without a window and tell it as text; --seeds 200 measures it", BattleRun.Run),
    ];

    /// <summary>Runs what the words ask for and gives the exit code.</summary>
    public static int Run(string[] words)
    {
        try
        {
            return words.Length > 0 && Array.Find(Commands, c => c.Name == words[0]) is { } command ? command.Run(words[1..]) : Play.Run(ReadOptions(words));
        }
        catch (FormatException e)
        {
            Console.Error.WriteLine($"{e.Message} (./play --help lists what there is)");
            return 2;
        }
        catch (NoWindowException e)
        {
            Console.Error.WriteLine($"The game needs a screen to play on. {e.Message}");
            return 1;
        }
    }

    internal static PlayOptions ReadOptions(string[] words)
    {
        var options = new PlayOptions();
        for (var i = 0; i < words.Length; i++)
        {
            var found = Array.Find(Switches, s => s.Name == words[i]) ?? throw new FormatException($"Unknown: {words[i]}");
            var hasValue = found.Value != "" && i + 1 < words.Length && !(found.IsValueOptional && words[i + 1].StartsWith("--"));
            if (!hasValue && found.Value != "" && !found.IsValueOptional) throw new FormatException($"{found.Name} needs {found.Value}");
            options = found.Apply(options, hasValue ? words[++i] : "");
        }
        return options;
    }

    private static int ShowHelp()
    {
        Console.WriteLine("./play [switches]");
        foreach (var s in Switches) ShowLine($"{s.Name} {s.Value}", s.Help);
        Console.WriteLine("./play COMMAND");
        foreach (var c in Commands) ShowLine($"{c.Name} {c.Values}", c.Help);
        return 0;
    }

    private static void ShowLine(string words, string help) => Console.WriteLine($"  {words,-20} {help}");

    private static PlayOptions WithSize(PlayOptions options, string value) =>
        value.Split('x') is [var width, var height] && Number(width) is var w and > 0 and <= 16384 && Number(height) is var h and > 0 and <= 16384
            ? options with { Width = (int)w, Height = (int)h }
            : throw new FormatException($"{value} is no size such as 1280x720");

    private static PlayOptions WithSetting(PlayOptions options, string value) =>
        value.Split('=', 2) is [var name, var setting] ? options with { Settings = options.Settings.SetItem(name, setting) }
        : throw new FormatException($"{value} is no NAME=VALUE");

    private static double Number(string value) =>
        double.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && double.IsFinite(number) && number >= 0
            ? number
            : throw new FormatException($"{value} is no number");
}
