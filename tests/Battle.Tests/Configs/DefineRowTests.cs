/*
 * Checks how battle_define_cfg reads its one Value text in different shapes, and how
 * monster_group_cfg places a team from its own area and a pos_cfg row. Rows.Of builds each row
 * from the columns under test. The placement tests reach their pos_cfg through
 * ConfigManager.Instance, which outlives a test, so each registers its row first, and another
 * layout needs another id.
 */
namespace Battle.Tests.Configs;

public sealed class DefineRowTests
{
    /// <summary>
    /// Positions count from 1: 7 picks 13, while 0, 8 and 256 give -1. 254 and 255 still reach 12
    /// and 13.
    /// </summary>
    [Theory]
    [InlineData(1, 7)]
    [InlineData(7, 13)]
    [InlineData(8, -1)]
    [InlineData(0, -1)]
    [InlineData(254, 12)]
    [InlineData(255, 13)]
    [InlineData(256, -1)]
    public void A_position_names_a_number(int position, int expected) =>
        Assert.Equal(expected, Rows.Of<battle_define_cfg>(1, new { Value = "7#8#9#10#11#12#13" }).GetType(position));

    /// <summary>
    /// Value is cut at | and then at #; an empty piece reads as 0, a missing part as no positions
    /// or as -1.
    /// </summary>
    [Theory]
    [InlineData("x|3#4#5|12", new[] { 3, 4, 5 }, 12)]
    [InlineData("x|3#4", new[] { 3, 4 }, -1)]
    [InlineData("x|#", new[] { 0, 0 }, -1)]
    [InlineData("x", new int[0], -1)]
    public void Positions_and_what_to_fall_back_on(string value, int[] positions, int spare)
    {
        var row = Rows.Of<battle_define_cfg>(1, new { Value = value });
        Assert.Equal(spare, row.GetSpareType());
        Assert.Equal(positions, row.GetTargetPos());
    }

    [Theory]
    [InlineData("", new[] { 0L })]
    [InlineData("-5#a7b#1.5", new[] { -5L, 7, 1 })]
    public void Numbers_are_read_leniently(string value, long[] expected) =>
        Assert.Equal(expected, Rows.Of<battle_define_cfg>(1, new { Value = value }).GetParams());

    /// <summary>
    /// The centre is (10, 0, -3), so a defender's offset of (1, 0, 2) gives x 11 and z -1. Place 9
    /// has no entry and gives zeros, not the centre.
    /// </summary>
    [Theory]
    [InlineData(ETeamType.Defender, 0, 11, -1)]
    [InlineData(ETeamType.Defender, 9, 0, 0)]
    [InlineData(ETeamType.Attacker, 0, 8, -3)]
    public void Places_lie_around_the_centre(ETeamType side, int place, double x, double z)
    {
        Fights.Team(1);
        var places = Rows.Of<pos_cfg>(7701, new { AttackerPos = new double[][] { [-2, 0, 0, 1, 0] }, DefenserPos = new double[][] { [1, 0, 2, -1, 0] } });
        ConfigManager.Instance.addConfigToDic(places);
        var stage = Rows.Of<monster_group_cfg>(7701, new { pos = 7701L, FightAreaPos = new double[] { 10, 0, -3 } });
        Assert.Equal(new QVVector3d(x, 0, z), stage.GetTeamPos(side, place));
        Assert.Equal(side == ETeamType.Attacker ? 1 : -1, stage.GetTeamDir(side, 5).x);
    }

    [Theory]
    [InlineData(2, 5, "monster_group_cfg {0} has 2 of 3 values in FightAreaPos")]
    [InlineData(3, 2, "pos_cfg {0} has 2 of 3 values in DefenserPos")]
    [InlineData(3, 4, "pos_cfg {0} has 4 of 5 values in DefenserPos")]
    public void A_row_with_too_few_values_is_named(int area, int place, string message)
    {
        Fights.Team(1);
        long id = 7710 + area * 10 + place;
        ConfigManager.Instance.addConfigToDic(Rows.Of<pos_cfg>(id, new { DefenserPos = new double[][] { new double[place] } }));
        var stage = Rows.Of<monster_group_cfg>(id, new { pos = id, FightAreaPos = new double[area] });
        // The tuple asks for the position first. That needs three values, so four pass there and
        // fail only in the direction, which needs five.
        Assert.Equal(string.Format(message, id), Assert.Throws<InvalidDataException>(() => (stage.GetTeamPos(ETeamType.Defender, 0), stage.GetTeamDir(ETeamType.Defender, 0))).Message);
    }
}
