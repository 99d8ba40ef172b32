namespace Client.Tests;

/// <summary>The fights of the sample game, with all their skills.</summary>
public sealed class SampleFightTests
{
    private static readonly string Sample = Path.Combine(AppContext.BaseDirectory, "Sample");

    public SampleFightTests() => BattleTables.Import(name => File.ReadAllText(Path.Combine(Sample, "tables", name + ".txt")));

    /// <summary>Also while another one runs, and in a world that has fought before.</summary>
    [Theory]
    [InlineData("two")]
    [InlineData("five")]
    [InlineData("stage")]
    [InlineData("duel")]
    [InlineData("guard")]
    [InlineData("recorded")]
    public async Task A_fight_is_told_the_same_every_time(string name)
    {
        var fight = Read(name);
        var other = Task.Run(() => Tell(HeadlessBattle.Create(Read("five"))));
        var scene = HeadlessBattle.Create(fight);
        var text = Tell(scene);
        Assert.Matches("Win after [0-9]+ frames", text);
        Assert.Equal(text, Tell(HeadlessBattle.Create(fight)));
        await other;

        var hash = scene.StateHash();
        scene.ReInit(fight, fight.defender_team.Count > 0);
        scene.InitCmd(fight.fight_cmd);
        HeadlessBattle.Run(scene);
        Assert.Equal(hash, scene.StateHash());
    }

    [Fact]
    public void Another_seed_is_another_fight()
    {
        var fight = Read("two");
        var text = Tell(HeadlessBattle.Create(fight));
        fight.seed++;
        Assert.NotEqual(text, Tell(HeadlessBattle.Create(fight)));
    }

    private static i_fight_arg Read(string name) => ReadyFight.Parse(File.ReadAllText(Path.Combine(Sample, "fights", name + ".json")));

    private static string Tell(BattleScene scene)
    {
        var writer = new StringWriter(); // a restarted battle goes on telling
        _ = new BattleEventText(scene, writer);
        var result = HeadlessBattle.Run(scene);
        writer.Write($"{result} after {scene.Frame} frames, state {scene.StateHash():x16}");
        return writer.ToString();
    }
}
