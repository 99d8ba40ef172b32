/*
 * Checks how TeamData builds a side from its records and keeps its sp, joint skills and
 * formations. Most tests borrow only the scene of an arena and call Init on a new team, so the
 * arena's own sides don't matter; those on sp and cards use the side of a started battle. Init
 * makes the fighters first and then the side's own TeamFighter, which carries the skills of cards
 * and formations.
 */
namespace Battle.Tests.Fighters;

public sealed class TeamDataTests
{
    [Fact]
    public void Fighters_draw_in_the_order_of_their_records_and_the_sides_own_last()
    {
        var scene = new Arena(1, 1).Scene;
        var team = new TeamData(ETeamType.Attacker, scene);
        using var random = new ScriptedRandom(1, 2, 3);
        // Has to be in place before Init, which draws. The draws 1, 2 and 3 come back as Uids 101,
        // 102 and 103, so another order of creation would show.
        scene.Random = random;
        // The record 999999 yields no fighter and takes no draw, but its position 2 stays free.
        team.Init([Fights.Team(1, 999999, 1)]);
        Assert.Equal([101, 102], team.ArrayAll!.Select(fighter => fighter.Uid));
        Assert.Equal([1, 3], team.ArrayAll!.Select(fighter => fighter.PosIndex));
        Assert.Equal(103, team.TeamFighter!.Uid);
        Assert.Equal((3, 2), (team.CurGhostSkills.Count, team.CurPetSkills.Count));
        Assert.All(team.CurGhostSkills, slot => Assert.Equal(0, slot.skillSid));
        Assert.Empty(team.CurGhostCardSkills);
    }

    /// <summary>
    /// Entry 12 becomes skill 121 and goes to the side's own fighter. Entry 1 only fills its slot:
    /// it is neither a card skill nor given to anybody. The slot index is the place in the list.
    /// </summary>
    [Fact]
    public void A_card_brings_its_joint_skill()
    {
        var scene = new Arena(1, 1).Scene;
        var team = new TeamData(ETeamType.Attacker, scene);
        var record = Fights.Team(1);
        record.combine_skill.AddRange([1, 12]);
        team.Init([record]);
        Assert.Equal([(0, 1L), (1, 121L)], team.CurGhostSkills.Select(slot => (slot.index, slot.skillSid)));
        Assert.Equal([12ul], team.CurGhostCardSkills);
        Assert.Equal([121L], team.TeamFighter!.Data.Skills1.Select(skill => skill.Sid));
    }

    /// <summary>
    /// The event tells the change, not the total: 99 is cut to 30, the same again tells 0, and -50
    /// takes only the 30 there are. With the state off, Sp ends at 0 although 5 was added to 7.
    /// </summary>
    [Fact]
    public void Sp_stays_in_its_bounds_and_every_change_is_told()
    {
        var team = new Arena(1, 1).Scene.Battle.Attackers!;
        team.SetSP(0, false);
        var heard = new Heard().On(team, ETeamEvent.ChangeSp);
        team.SetSP(99, false);
        team.SetSP(99, false);
        team.AddSP(-50, false);
        team.SetSP(7, false);
        team.SetSpState(false);
        team.AddSP(5, false);
        Assert.Equal("ChangeSp(30) ChangeSp(0) ChangeSp(-30) ChangeSp(7) ChangeSp(-2)", heard.Text);
        Assert.Equal(0, team.Sp);
    }

    /// <summary>
    /// With no fighters at all, both questions about death are answered with yes.
    /// </summary>
    [Fact]
    public void An_empty_side_is_dead()
    {
        var team = new TeamData(ETeamType.Attacker, new Arena(1, 1).Scene);
        team.Init([Fights.Team(999999)]);
        Assert.True(team is { IsAllDead: true, AllInDeadBehavior: true, AnyAliveFighter: null, EleID: 0 });
    }

    /// <summary>
    /// Cards are matched by the uid of the record, not by Fighter.Uid. The hp has a sign digit at
    /// its end, so 2505 means 250, while mp is taken as it is. Card 77 fits nobody and is passed
    /// over, and a fighter without a card keeps his 1000.
    /// </summary>
    [Fact]
    public void Cards_bring_what_is_left_of_them()
    {
        var arena = new Arena(2, 1);
        var team = arena.Scene.Battle.Attackers!;
        team.InitDynamicProps([new i_fight_card { uid = 2, hp = 2505, mp = 40 }, new i_fight_card { uid = 77 }]);
        Assert.Equal((250, 40), (arena.Attackers[1].Data[EFightProp.Hp], arena.Attackers[1].Mp));
        Assert.Equal(1000, arena.Hero.Data[EFightProp.Hp]);
    }

    /// <summary>Monsters 21 to 24 have cards of fire, water, earth and God.</summary>
    [Theory]
    [InlineData("21 21 21 22 22", 22, 0)] // 3 + 2; of two rows of one level the earlier
    [InlineData("21 21 21 22", 21, 0)]
    [InlineData("21 21 22 22", 0, 0)]
    [InlineData("24 24 21 21", 0, 25)] // both God rows are met, the higher is named
    [InlineData("1 1 1", 0, 0)] // cards without an element
    public void Matching_cards_make_a_formation(string monsters, long element, long god)
    {
        var team = new TeamData(ETeamType.Attacker, new Arena(1, 1).Scene);
        team.Init([Fights.Team([.. monsters.Split(' ').Select(uint.Parse)])]);
        Assert.Equal((element, god), (team.EleID, team.GoldID));
        var skills = team.TeamFighter!.Data.Skills1.Select(skill => skill.Sid).ToArray();
        // Either element row brings skill 101. The God case brings two skills, 111 before 101,
        // though GoldID names only one row.
        Assert.Equal(god == 0 ? element == 0 ? [] : [101] : [111, 101], skills);
    }
}
