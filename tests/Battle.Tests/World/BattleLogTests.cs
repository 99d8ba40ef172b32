/*
 * Checks the text of the battle log, both the free lines and the picture of each frame, by
 * starting a small battle and saving its log into a string.
 */
namespace Battle.Tests.World;

[Collection("log")]
public sealed class BattleLogTests : IDisposable
{
    /// <summary>
    /// DebugLog is shared by the whole process, so it is on only while a test of this class runs,
    /// and the collection keeps its tests from running in parallel.
    /// </summary>
    public BattleLogTests() => DebugLog = true;

    public void Dispose() => DebugLog = false;

    [Fact]
    public void Free_lines_are_written_five_to_a_line()
    {
        var scene = Fights.Started(Fights.Of(900, [Fights.Team(1)]));
        // Drops what the start may have logged, so only the seven lines below count.
        scene.LogDicNew.Clear();
        for (var i = 0; i < 7; i++) scene.AddFrameLogNew(12, $"{i};");
        Assert.Equal("帧：12\n0;1;2;3;4;\n5;6;\n", Written(scene.SaveInfoNew));
    }

    [Fact]
    public void Every_frame_has_a_picture_of_both_sides_and_its_commands()
    {
        var scene = Fights.Started(Fights.Of(900, [Fights.Team(1)]));
        // Meant for frame 2, so it has to show up in the second piece of the split text.
        scene.Cmd.PushCmd(new SetAutoSkillCmd { fighterAiSkillState = FighterAiSkillState.MasterSkill }, 2, true);
        var frames = Written(scene.RunFrames(2).SaveInfo).Split("帧：", StringSplitOptions.RemoveEmptyEntries);
        Assert.Equal(2, frames.Length);
        Assert.StartsWith("2\n" + new string('-', 63), frames[1]);
        Assert.Contains("Attackers:", frames[1]);
        Assert.Contains($"Sid:1 Uid:{scene.Battle.Attackers!.ArrayAll![0].Uid} Pos:(-2.00, 0.00, 0.00) RunningBehavior:", frames[1]);
        Assert.Contains("|Atk:100|", frames[1]);
        Assert.Contains("SetAutoSkillCmd&2%fighterAiSkillState=MasterSkill_teamType=Attacker", frames[1]);
    }

    private static string Written(Action<TextWriter> save)
    {
        using var writer = new StringWriter();
        save(writer);
        return writer.ToString();
    }
}
