/*
 * Checks the still frame, in which one caster holds the battle while the others have their AI
 * paused. The tests start it by a cast, by a command or directly through StillFrameStart, then
 * look at who is paused, which events come and whether the battle still ends. Duel builds the
 * matches, and Team gives each side one joint card and each fighter a master card, so both kinds
 * of cast are at hand.
 */
namespace Battle.Tests.Kinds;

public sealed class StillFrameTests
{
    private const uint JointCard = 13, MasterCard = 14;
    private const long JointSkill = 131, MasterSkill = 132;

    /// <summary>
    /// The first two holds must come from different sides. A hold that did not end would keep the
    /// battle from being over after 1000 frames, although a bout lasts only ten seconds.
    /// </summary>
    [Fact]
    public void Two_joint_skills_of_one_frame_hold_a_battle_only_for_their_time()
    {
        var scene = Fights.Started(Duel(1));
        var casters = new List<object>();
        scene.Battle.AddEvent(EBattleStateView.StillFrameStart, args => casters.Add(((SceneObject)args[0]).TeamType));
        scene.RunFrames(1000);
        Assert.Equal(2, casters.Take(2).Distinct().Count());
        Assert.True(scene.Battle.BattleOver);
    }

    /// <summary>
    /// The holder is the first fighter of either side, and the caster is someone else: the team
    /// fighter for the joint skill, the second attacker for the master skill. So the caster is
    /// paused at first, and its own cast must lift that pause.
    /// </summary>
    [Theory]
    [InlineData(ETeamType.Attacker, JointSkill)]
    [InlineData(ETeamType.Defender, JointSkill)]
    [InlineData(ETeamType.Attacker, MasterSkill)]
    [InlineData(ETeamType.Defender, MasterSkill)]
    public void Who_is_held_and_holds_the_battle_itself_goes_on_at_once(ETeamType holder, long skill)
    {
        var scene = Fights.Started(Duel(1));
        var battle = scene.Battle;
        // Points here and magic below are filled up so that the cost of a skill cannot be what
        // stops the cast.
        battle.Attackers!.SetSP(1, false);
        battle.StillFrameStart(battle.GetTeamData(holder)!.ArrayAll![0], 2, true);
        var caster = skill == JointSkill ? battle.Attackers.TeamFighter! : battle.Attackers.ArrayAll![1];
        Assert.True(caster.PauseAIStill);

        caster.SetMp(1000, false);
        scene.Cmd.PushCmd(new UseSkillCmd { ExecutorUid = caster.Uid, SkillSid = skill }, 1, true);
        scene.RunFrames(2);
        Assert.True(caster.IsInStillFrame);
        Assert.False(caster.PauseAIStill);
        scene.RunFrames(1000);
        Assert.True(battle.BattleOver);
    }

    /// <summary>
    /// Each listener notes the bout in which it was called. "StillFrameEnd 1" in front shows that
    /// the hold is lifted before the battle or the bout ends. With two bouts, a web scene tells no
    /// BoutEndWait, while any other scene does.
    /// </summary>
    [Theory]
    [InlineData(1, true, "StillFrameEnd 1 EndFight 1")]
    [InlineData(2, true, "StillFrameEnd 1")]
    [InlineData(2, false, "StillFrameEnd 1 BoutEndWait 1")]
    public void The_last_enemy_to_fall_ends_the_still_frame_first(int bouts, bool isWeb, string told)
    {
        var scene = Fights.Started(Duel(bouts));
        scene.IsWeb = isWeb;
        var (battle, winners, events) = (scene.Battle, scene.Battle.Attackers!.ArrayAll!, new List<string>());
        battle.AddEvent(EBattleStateView.StillFrameEnd, _ => events.Add($"StillFrameEnd {battle.BoutCount}"));
        scene.AddEvent(EBattleStateView.EndFight, _ => events.Add($"EndFight {battle.BoutCount}"));
        scene.AddEvent(EBattleStateView.BoutEndWait, _ => events.Add($"BoutEndWait {battle.BoutCount}"));
        battle.StillFrameStart(winners[0], 2, true);
        // Adding the negative of the current hit points brings them to zero through AddProp, while
        // the winners' hold of two seconds is still running.
        foreach (var fighter in battle.Defenders!.ArrayAll!) fighter.AddProp(EFightProp.Hp, -fighter.Data[EFightProp.Hp]);
        scene.RunFrames(3);

        Assert.Equal(told, string.Join(' ', events));
        Assert.DoesNotContain(scene.AllSceneObjects.Values, fighter => fighter.PauseAIStill);
        Assert.False(battle.IsInStillFrame());
    }

    /// <summary>
    /// A hold begun after the end would have nothing to lift it, so the second attacker must stay
    /// free.
    /// </summary>
    [Fact]
    public void A_battle_that_is_over_is_not_held_any_more()
    {
        var scene = Fights.Started(Duel(1));
        scene.Battle.SkipBattle();
        scene.Battle.StillFrameStart(scene.Battle.Attackers!.ArrayAll![0], 2, true);
        Assert.False(scene.Battle.Attackers.ArrayAll[1].PauseAIStill);
    }

    /// <summary>
    /// Six seconds lie between them. Two hold the battle still, for three seconds and for one, the third cools down when it ends;
    /// after the last one, which holds it for eight seconds, the battle goes on for three.
    /// </summary>
    [Theory]
    [InlineData(16, 6)]
    [InlineData(17, 6)]
    [InlineData(18, 6)]
    [InlineData(19, 11)]
    public void The_joint_skills_of_a_side_keep_their_distance(uint card, uint seconds)
    {
        // Only the attackers keep a joint card, so the frames noted below belong to one side.
        var match = Duel(1);
        match.attacker_team[0].combine_skill[0] = card;
        match.defender_team[0].combine_skill.Clear();
        var scene = Fights.Started(match);
        var casts = new List<uint>();
        scene.FrameTold += (_, _) => casts.Add(scene.Frame);
        scene.RunFrames(2000);
        Assert.True(scene.Battle.BattleOver);
        Assert.True(casts.Count > 1);
        // Neighbouring casts are paired. Six seconds allow 180 to 182 frames; the last card holds
        // for 8 seconds and lets 3 more pass, which makes 11 seconds, or 330 to 332 frames. Two
        // such casts fit into a bout of ten seconds because held time does not use it up.
        Assert.All(casts.Zip(casts.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, seconds * 30, (seconds * 30) + 2));
    }

    /// <summary>A match of ten seconds a bout; each side has a joint skill that holds it for a second.</summary>
    private static i_fight_arg Duel(int bouts) =>
        Fights.Of(901, [.. Enumerable.Range(0, bouts).Select(_ => Team())], [.. Enumerable.Range(0, bouts).Select(_ => Team())], (uint)EBattleType.Pvp);

    private static i_fight_team Team()
    {
        var team = Fights.Team(1, 1);
        team.combine_skill.Add(JointCard);
        foreach (var fighter in team.fights) fighter.skills.Add(MasterCard);
        return team;
    }
}
