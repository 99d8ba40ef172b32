/*
 * Checks that a battle depends only on its argument and its orders. One test plays a battle with
 * orders, takes its record and replays it without them; the other plays battles side by side and
 * compares their state hashes. Fight makes a new argument at each call, so no two battles share
 * one.
 */
using Battle.Tests.World;

namespace Battle.Tests.Records;

public sealed class ReplayTests
{
    private static i_fight_arg Fight(uint seed = 5)
    {
        i_fight_team[] attackers = [Fights.Team(10, 10, 10)];
        attackers[0].combine_skill.AddRange([12, 0, 0]);
        return Fights.Of(900, attackers, [Fights.Team(10, 10, 10)], seed: seed);
    }

    [Fact]
    public void A_battle_with_a_players_orders_runs_again_from_its_record()
    {
        var live = Runs.Frames(Fights.Started(Fight()), Order).Last();
        var arg = Fight();
        arg.fight_cmd = live.Cmd.GetPlayerCmd();
        var replay = Fights.Started(arg);
        Runs.AreSame(Runs.Frames(Fights.Started(Fight()), Order), Runs.Frames(replay));
        Assert.Equal(Rows(live), Rows(replay));
    }

    [Fact]
    public async Task Battles_do_not_touch_each_other()
    {
        var alone = BattleSceneTests.HashesOf(Fights.Started(Fight()));
        var elsewhere = Task.Run(() => BattleSceneTests.HashesOf(Fights.Started(Fight())), TestContext.Current.CancellationToken);

        // One battle runs on another thread, and a second with another seed takes turns with this
        // one. Anything shared, such as a random generator, would change the hashes.
        var (one, other) = (Fights.Started(Fight()), Fights.Started(Fight(9)));
        var hashes = new List<ulong> { one.StateHash() };
        while (!one.Battle.BattleOver)
        {
            other.OnUpdate();
            one.OnUpdate();
            hashes.Add(one.StateHash());
        }
        Assert.Equal(alone, hashes);
        Assert.Equal(alone, await elsewhere);
    }

    private static void Order(BattleScene scene)
    {
        var caster = scene.Battle.Attackers!.ArrayAll![1];
        BattleCommandHandler? order = scene.Frame switch
        {
            40 => new SetAutoGhostSkillCmd { IsAuto = 1 },
            200 => new SetAutoSkillCmd { fighterAiSkillState = FighterAiSkillState.MasterSkill },
            300 => new UseSkillCmd { ExecutorUid = caster.Uid, SkillSid = 111, IsMasterSkill = true },
            _ => null,
        };
        // The order is queued for the next frame, so the one given at frame 40 runs at 41.
        if (order != null) scene.Cmd.PushCmd(order, 1, true);
    }

    /// <summary>
    /// Fighters are different objects in each scene, so only the numbers are compared, in the order
    /// of the report.
    /// </summary>
    private static long[][] Rows(BattleScene scene) => [.. scene.Statistics!.GetReport().Values.SelectMany(bout => bout.Values)];
}
