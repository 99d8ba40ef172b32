namespace Battle.Tests.World;

public sealed class MessagesTests
{
    public static TheoryData<object, string> Written => new()
    {
        { new i_fight_arg(), "100018002000" },
        { new i_fight_attr(), "" },
        { new i_fight_arg { fight_cmd = [] }, "1000180020005200" },
        { new BattlePoint { X = 1, Y = 2, Z = 3 }, "080110021803" },
        {
            new BattleAllCommand { SkillCmd = { new WebUseSkillCmd { Frame = new(), TargetPos = new(), OrginPos = new() } } },
            "1A1E0A0208001000180020002A060800100018003206080010001800" + "38004000"
        },
        { new WebSetAutoGhostSkillCmd { Frame = new(), Order = -1 }, "0A02080010001800200028FFFFFFFFFFFFFFFFFF013000" },
        { new i_award_item { type = { 1, 2 } }, "08010802" },
    };

    [Theory]
    [MemberData(nameof(Written))]
    public void Messages_are_written(object message, string bytes) => Assert.Equal(bytes, Convert.ToHexString(ProtoUtils.Serialize(message)));

    [Fact]
    public void Unknown_fields_are_kept()
    {
        var bytes = Convert.FromHexString("100018002000C00205");
        Assert.Equal(bytes, ProtoUtils.Serialize(ProtoUtils.Deserialize<i_fight_arg>(bytes)));
    }

    [Fact]
    public void Packed_lists_are_read_and_teams_keep_their_order()
    {
        Assert.Equal([1ul, 2], ProtoUtils.Deserialize<i_award_item>([0x0A, 2, 1, 2]).type);

        var arg = new i_fight_arg { defender_team = { new i_fight_team { team_num = 2 }, new i_fight_team { team_num = 1 } } };
        Assert.Equal([2u, 1u], ProtoUtils.Deserialize<i_fight_arg>(ProtoUtils.Serialize(arg)).defender_team.Select(team => team.team_num));
    }

    [Fact]
    public void Only_named_messages_are_decoded()
    {
        ProtoUtils.StreamDeserialize([8, 1], null);
        ProtoUtils.StreamDeserialize([8, 1], nameof(i_k_v));
        Assert.Throws<InvalidDataException>(() => ProtoUtils.StreamDeserialize([8, 1], "System.String"));
        Assert.ThrowsAny<Exception>(() => ProtoUtils.StreamDeserialize([0x0A, 9], nameof(i_k_v)));
    }

    /// <summary>What a replay reads must be what the order held, bit for bit.</summary>
    [Fact]
    public void Rounded_positions_survive_the_record()
    {
        for (var i = -20_000_000; i <= 20_000_000; i += 997)
        {
            var cmd = new UseSkillCmd { TargetPos = new QVVector3d(i * 0.0001, 0, 0) };
            var all = new BattleAllCommand();
            BattleCommand.GetSetUseSkillCmd(cmd, all);
            var read = new UseSkillCmd();
            BattleCommand.SetUseSkill(read, all.SkillCmd[0]);
            Assert.Equal(cmd.TargetPos.x, read.TargetPos.x);
        }
    }
}
