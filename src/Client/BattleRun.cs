using static BattleDef;

namespace Client;

/// <summary>./play battle: one battle without a window, told as text.</summary>
internal static class BattleRun
{
    private const string Auto = "--auto", Seeds = "--seeds";

    /// <summary>The sources of the sample game; ./play starts beside them.</summary>
    private const string ContentFolder = "content";

    public static int Run(string[] words)
    {
        var left = words.ToList();
        var isAuto = left.Remove(Auto);
        var seeds = TakeSeeds(left);
        if (left.Count > 1) throw new FormatException($"Unknown: {left[1]}");
        if (left is not [var fight] || !File.Exists(PathOf(fight)) && !File.Exists(fight))
        {
            Console.Error.WriteLine("Which fight? " + string.Join(' ', ReadyFights()));
            return 2;
        }

        TamselCore.Log.Init(new TamselCore.ConsoleLogger());
        TamselCore.Log.Level = TamselCore.Log.LogLevel.Error;
        BattleTables.Import(ReadTable);
        try
        {
            if (seeds > 0) Measure(fight, seeds);
            else Tell(HeadlessBattle.Create(ReadFight(fight)), isAuto);
            return 0;
        }
        catch (Exception e) when (e is IOException or InvalidDataException)
        {
            Console.Error.WriteLine(e.Message);
            return 1;
        }
    }

    /// <summary>How many fights to measure; none without the word for it.</summary>
    private static int TakeSeeds(List<string> words)
    {
        var at = words.IndexOf(Seeds);
        if (at < 0) return 0;
        if (at + 1 == words.Count || !int.TryParse(words[at + 1], out var count) || count <= 0) throw new FormatException($"{Seeds} needs a number of fights");
        words.RemoveRange(at, 2);
        return count;
    }

    private static void Tell(BattleScene scene, bool isAuto)
    {
        if (isAuto) LetHeroesDecide(scene);
        using var output = new StreamWriter(Console.OpenStandardOutput());
        _ = new BattleEventText(scene, output);
        var result = HeadlessBattle.Run(scene, isAuto ? LetHeroesDecide : null);
        output.WriteLine($"{result} after {scene.Frame} frames, state {scene.StateHash():x16}");
    }

    /// <summary>How long a fight lasts and how often it is won, when the heroes decide for themselves.</summary>
    private static void Measure(string fight, int seeds)
    {
        var seconds = new double[seeds];
        var won = 0;
        Parallel.For(0, seeds, i =>
        {
            var arg = ReadFight(fight);
            arg.seed = (uint)i + 1;
            var scene = HeadlessBattle.Create(arg);
            if (Win(scene)) Interlocked.Increment(ref won);
            seconds[i] = scene.Frame / 30.0;
        });
        Array.Sort(seconds);
        Console.WriteLine($"{fight}: won {100.0 * won / seeds:0.#} of 100; {seconds[seeds / 20]:0} to {seconds[seeds * 19 / 20]:0} s, half of them within {seconds[seeds / 2]:0} s");
    }

    private static void LetHeroesDecide(BattleScene scene) =>
        scene.Cmd.PushCmd(new SetAutoSkillCmd { fighterAiSkillState = FighterAiSkillState.MasterSkill, teamType = ETeamType.Attacker }, 1, false);

    /// <summary>
    /// Whether the heroes win by themselves, as the game's scripts see it. Some kinds call every end a win, but a guard has to
    /// chase off its number, and only a boss who never goes out is beaten by waiting. A lost wave is a lost fight.
    /// </summary>
    internal static bool Win(BattleScene scene)
    {
        LetHeroesDecide(scene);
        if (HeadlessBattle.Run(scene, LetHeroesDecide) != GameState.ArmyWin) return false;
        var (heroes, foes) = (scene.Battle.Attackers!, scene.Battle.Defenders!); // it could be fought
        if (scene.Battle is GuardBattle guard) return heroes.KillCount >= guard.PassKillNum;
        return (foes.IsAllDead || !heroes.IsAllDead && scene.IsInfiniteHpBossBattle()) && scene.MultiplyGameOverState.SkipLast(1).All(wave => wave == (int)GameState.ArmyWin);
    }

    private static string? ReadTable(string name)
    {
        var file = Path.Combine(ContentFolder, "tables", name + ".txt");
        return File.Exists(file) ? File.ReadAllText(file) : null;
    }

    /// <summary>A ready fight by name, else a file that holds a fight argument as bytes.</summary>
    private static i_fight_arg ReadFight(string name)
    {
        var ready = PathOf(name);
        return File.Exists(ready) ? ReadyFight.Parse(File.ReadAllText(ready)) : ProtoUtils.Deserialize<i_fight_arg>(File.ReadAllBytes(name));
    }

    private static string PathOf(string fight) => Path.Combine(ContentFolder, "fights", fight + ".json");

    private static IEnumerable<string> ReadyFights() =>
        Directory.Exists(Path.Combine(ContentFolder, "fights"))
            ? Directory.GetFiles(Path.Combine(ContentFolder, "fights"), "*.json").Select(file => Path.GetFileNameWithoutExtension(file)).Order()
            : [];
}
