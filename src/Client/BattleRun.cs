using static BattleDef;

namespace Client;

/// <summary>./play battle: one battle without a window, told as text.</summary>
internal static class BattleRun
{
    private const string Auto = "--auto";

    /// <summary>The sources of the sample game; ./play starts beside them.</summary>
    private const string ContentFolder = "content";

    public static int Run(string[] words)
    {
        if (words.FirstOrDefault(word => word != Auto) is not { } fight)
        {
            Console.Error.WriteLine("Which fight? " + string.Join(' ', ReadyFights()));
            return 2;
        }

        TamselCore.Log.Init(new TamselCore.ConsoleLogger());
        TamselCore.Log.Level = TamselCore.Log.LogLevel.Error;
        BattleTables.Import(ReadTable);
        try
        {
            Tell(HeadlessBattle.Create(ReadFight(fight)), words.Contains(Auto));
            return 0;
        }
        catch (Exception e) when (e is IOException or TimeoutException or InvalidDataException)
        {
            Console.Error.WriteLine(e.Message);
            return 1;
        }
    }

    private static void Tell(BattleScene scene, bool isAuto)
    {
        if (isAuto)
            scene.Cmd.PushCmd(new SetAutoSkillCmd { fighterAiSkillState = FighterAiSkillState.MasterSkill, teamType = ETeamType.Attacker }, 1, false);

        using var output = new StreamWriter(Console.OpenStandardOutput());
        _ = new BattleEventText(scene, output);
        var result = HeadlessBattle.Run(scene);
        output.WriteLine($"{result} after {scene.Frame} frames, state {scene.StateHash():x16}");
    }

    private static string? ReadTable(string name)
    {
        var file = Path.Combine(ContentFolder, "tables", name + ".txt");
        return File.Exists(file) ? File.ReadAllText(file) : null;
    }

    /// <summary>A ready fight by name, else a file that holds a fight argument as bytes.</summary>
    private static i_fight_arg ReadFight(string name)
    {
        var ready = Path.Combine(ContentFolder, "fights", name + ".json");
        return File.Exists(ready) ? ReadyFight.Parse(File.ReadAllText(ready)) : ProtoUtils.Deserialize<i_fight_arg>(File.ReadAllBytes(name));
    }

    private static IEnumerable<string> ReadyFights() =>
        Directory.Exists(Path.Combine(ContentFolder, "fights"))
            ? Directory.GetFiles(Path.Combine(ContentFolder, "fights"), "*.json").Select(file => Path.GetFileNameWithoutExtension(file)).Order()
            : [];
}
