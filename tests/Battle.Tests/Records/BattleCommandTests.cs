/*
 * Checks the commands of a battle: when they run, in which order, and how they are written and
 * read as bytes or as text. PushCmd queues a command a number of frames ahead and marks it as the
 * player's or the battle's own. GetPlayerCmd gives the player's commands as a record, which SetCmd
 * or InitCmd can take in again for a replay.
 */
namespace Battle.Tests.Records;

public sealed class BattleCommandTests
{
    /// <summary>
    /// xUnit makes a new object of this class for each test, so no test sees commands that another
    /// one queued.
    /// </summary>
    private readonly BattleScene scene = Fights.Started(Fights.Of(900, [Fights.Team(1)]));

    [Fact]
    public void A_command_runs_in_its_frame_and_too_late_ones_are_dropped()
    {
        var begun = 0;
        var run = new List<uint>();
        scene.RunFrames(100).AddEvent(EBattleStateView.CmdBegin, _ => begun++);
        // At frame 100, a distance of 1 means frame 101, and that command runs. A distance of 0
        // means frame 100, which has passed, so its callback is not called, although CmdBegin is
        // raised for both.
        scene.Cmd.PushCmd(new NextFrameDoCmd { callBack = () => run.Add(scene.Frame) }, 1, true);
        scene.Cmd.PushCmd(new NextFrameDoCmd { callBack = () => run.Add(scene.Frame) }, 0, true);
        scene.RunFrames(3);
        Assert.Equal(2, begun);
        Assert.Equal([101], run);
    }

    /// <summary>As in a replay, where the record is queued before the battle begins.</summary>
    [Fact]
    public void The_players_commands_come_before_the_battles_own()
    {
        // The battle's command is queued first and still runs second, so the player's mark counts
        // for more than the order of pushing.
        var run = new List<string>();
        scene.Cmd.PushCmd(new NextFrameDoCmd { callBack = () => run.Add("battle") }, 1, false);
        scene.Cmd.PushCmd(new NextFrameDoCmd { callBack = () => run.Add("player") }, 1, true);
        scene.RunFrames(1);
        Assert.Equal(["player", "battle"], run);
    }

    [Fact]
    public void A_replayed_caster_stands_where_it_stood()
    {
        var caster = scene.Battle.Attackers!.ArrayAll![0];
        // The record names only a frame and a caster and gives no place, which must not move the
        // caster to the zero point.
        scene.Cmd.SetCmd(BattleCommand.Record([new UseSkillCmd { Frame = 1, ExecutorUid = caster.Uid }]), true);
        scene.RunFrames(1);
        Assert.NotEqual(QVVector3d.Zero, caster.OrginPos);
    }

    [Fact]
    public void A_record_is_the_same_bytes_after_reading_and_writing()
    {
        Assert.Equal("0A0C0A0208001000180120013000" + "12080A02080010011800", Convert.ToHexString(scene.Cmd.GetTestCmd()));

        // The id is above 32 bits on purpose: the record keeps the low half, so 2^32 + 1 is read
        // as 1. Places are stored as whole numbers of ten-thousandths, so 1.2345 becomes 12345 and
        // -0.5 becomes -5000.
        var cast = new UseSkillCmd { ExecutorUid = (1L << 32) + 1, SkillSid = 101, TargetPos = new QVVector3d(1.2345, 0, -0.5), IsMasterSkill = true };
        scene.Cmd.PushCmd(cast, 1, true);
        scene.Cmd.PushCmd(new SetAutoGhostSkillCmd { GhostIndex = 2, IsAuto = 1, Order = 5 }, 7, true);
        var record = scene.Cmd.GetPlayerCmd()!;
        // Taking the record empties it, so a second call gives null.
        Assert.Null(scene.Cmd.GetPlayerCmd());

        var message = ProtoUtils.Deserialize<BattleAllCommand>(record);
        Assert.Equal(record, ProtoUtils.Serialize(message));
        Assert.Equal((1ul, 12345L, -5000L), (message.SkillCmd[0].ExecutorUid, message.SkillCmd[0].TargetPos!.X, message.SkillCmd[0].TargetPos!.Z));
        var read = new UseSkillCmd();
        BattleCommand.SetUseSkill(read, message.SkillCmd[0]);
        Assert.True(read.TargetPos.Equals(cast.TargetPos));
    }

    public static TheoryData<BattleCommandHandler, string> Texts => new()
    {
        { new SetAutoSkillCmd { Frame = 101, fighterAiSkillState = FighterAiSkillState.MasterSkill }, "SetAutoSkillCmd&101%fighterAiSkillState=MasterSkill_teamType=Attacker" },
        { new SetAutoGhostSkillCmd { Frame = 3, IsAuto = 1 }, "SetAutoGhostSkillCmd&3%TeamType=Attacker_GhostIndex=0_IsInit=False_IsAuto=1_Order=0" },
        { new NextFrameDoCmd { Frame = 7 }, "NextFrameDoCmd&7" },
    };

    /// <summary>
    /// Commands cannot be written into a test list, so the cases are made only when the test runs.
    /// </summary>
    [Theory]
    [MemberData(nameof(Texts), DisableDiscoveryEnumeration = true)]
    public void Commands_write_and_read_a_text(BattleCommandHandler command, string text)
    {
        Assert.Equal(text, command.Serialize());
        // The text is name&frame%arguments. A command without arguments has no % and nothing to
        // read back. UnSerialize gets only the arguments, so the frame is set separately.
        if (text.Split('%') is not [_, var args]) return;
        var copy = (BattleCommandHandler)Activator.CreateInstance(command.GetType())!;
        copy.UnSerialize(args);
        copy.SetFrame(command.Frame);
        Assert.Equal(text, copy.Serialize());
    }

    [Fact]
    public void A_torn_record_is_refused()
    {
        Assert.ThrowsAny<Exception>(() => scene.InitCmd([0x0A, 0x0C, 0x0A]));
        Assert.ThrowsAny<Exception>(() => scene.InitCmd([0x12, 0x04, 0x10, 0x01, 0x18, 0x00])); // a command without its frame
    }
}
