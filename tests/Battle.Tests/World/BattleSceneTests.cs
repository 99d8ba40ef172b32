/*
 * Checks the rules of the scene that keep a battle reproducible and within bounds: rounding, the
 * order of objects, the edge of the field, time, nesting and restart. Most tests work on one
 * started battle, and those on object order first empty it. Random values come from a reset seed
 * or a script, so results can be compared exactly.
 */
namespace Battle.Tests.World;

public sealed class BattleSceneTests
{
    private readonly BattleScene scene = Fights.Started(Fights.Of(900, [Fights.Team(1)]));

    /// <summary>
    /// Halves go up, not away from zero, so -0.00005 becomes 0. The comparison is exact and
    /// therefore pins the last bits of 1.2346000000000001 as well.
    /// </summary>
    [Theory]
    [InlineData(1.23456, 1.2346000000000001)]
    [InlineData(0.00005, 0.0001)]
    [InlineData(-0.00005, 0)]
    public void Positions_are_kept_to_four_decimals(double value, double expected)
    {
        BattleScene.FixDouble(ref value);
        Assert.Equal(expected, value);
    }

    [Fact]
    public void Objects_draw_their_uids_and_one_draw_shuffles_them()
    {
        scene.RemoveAllSceneObject();
        // Uids come from the random numbers of the scene, so the list below holds only from a
        // fresh seed on.
        scene.ResetSeed();
        var uids = Enumerable.Range(0, 4).Select(_ => scene.CreateSceneObject<Fighter>().Uid).ToArray();
        Assert.Equal([520949837, 1831877018, 1346630839, 1951468720], uids);

        scene.RandomAllSceneObject();
        // The order is turned, not mixed: the first object goes to the end and the others keep
        // their sequence.
        Assert.Equal([uids[1], uids[2], uids[3], uids[0]], scene.AllSceneObjects.Keys);
    }

    [Fact]
    public void A_shuffle_puts_the_sides_own_fighters_first()
    {
        scene.RemoveAllSceneObject();
        // The virtual fighter is created last, yet has to come first after the shuffle; the draw
        // only reorders a and b.
        var (a, b, c) = (scene.CreateSceneObject<Fighter>(), scene.CreateSceneObject<Fighter>(), scene.CreateSceneObject<VirtualFighter>());
        using var random = new ScriptedRandom(4);
        scene.Random = random;
        scene.RandomAllSceneObject();
        Assert.Equal([c, b, a], scene.AllSceneObjects.Values);
    }

    [Theory]
    [InlineData(7.5, 1, 7.0, 0.875)] // crosses the edge it heads for
    [InlineData(7.005, 1, 7.0, 1)] // too little to look for the crossing
    [InlineData(7.5, -1, 7.0, 1)] // heads for the other edge
    [InlineData(6, 1, 6, 1)]
    public void A_move_ends_inside_the_field(double toX, double forwardX, double endX, double endZ)
    {
        // The edge lies at x = 7. The way from 3.5 to 7.5 meets it after 3.5 / 4 = 0.875, and z
        // stops there too. In the other cases x is merely cut to 7 and z keeps its 1.
        var end = scene.LimitAreaForward(new QVVector2d(3.5, 0), new QVVector2d(toX, 1), new QVVector2d(forwardX, 0));
        Assert.Equal(endX, end.x, 9);
        Assert.Equal(endZ, end.y, 9);
    }

    [Fact]
    public void Time_stands_in_a_still_frame_and_its_end_counts_once()
    {
        var fighter = scene.Battle.Attackers!.ArrayAll![0];
        scene.RunFrames(10);
        var (frame, time) = (scene.Frame, scene.Time);

        // Frames go on counting during the still time while Time stands. Only the update that ends
        // it adds a FrameDelta, and just one, however many frames have passed.
        scene.Battle.StillFrameStart(fighter, 0.1, false);
        scene.OnUpdate();
        Assert.True(scene.Battle.IsInStillFrame());
        Assert.Equal(time, scene.Time);

        while (scene.Battle.IsInStillFrame()) scene.OnUpdate();
        Assert.True(scene.Frame > frame + 2);
        Assert.Equal(time + FrameDelta, scene.Time);
    }

    [Fact]
    public void An_endless_chain_is_cut_and_the_battle_goes_on()
    {
        var effect = new EffNone();
        var opened = 0;
        while (scene.TryNest(effect)) opened++;
        Assert.Equal(BattleScene.MaxNesting, opened);

        scene.Unnest();
        // One step back is not enough: after a cut the chain stays closed until each opened level
        // has been left. The loop starts at 1 because one level is already closed.
        Assert.False(scene.TryNest(effect)); // also on its other branches
        for (var i = 1; i < opened; i++) scene.Unnest();
        Assert.True(scene.TryNest(effect));
    }

    [Fact]
    public void A_restarted_battle_runs_like_a_new_one()
    {
        var arg = Fights.Of(900, [Fights.Team(10, 10)], [Fights.Team(10, 10)]);
        // The 77 frames leave traces that the restart has to remove. After ReInit the commands are
        // loaded again before the start, and each later frame must equal that of a fresh battle.
        var scene = Fights.Started(arg).RunFrames(77);
        scene.ReInit(arg, true);
        scene.InitCmd(arg.fight_cmd);
        HeadlessBattle.Start(scene);
        Runs.AreSame(Runs.Frames(Fights.Started(arg)), Runs.Frames(scene));
    }

    /// <summary>
    /// Takes the hash before the first update and after each one, so a battle of n updates gives n
    /// + 1 hashes. It ends only when the battle does.
    /// </summary>
    internal static List<ulong> HashesOf(BattleScene scene)
    {
        var hashes = new List<ulong> { scene.StateHash() };
        while (!scene.Battle.BattleOver)
        {
            scene.OnUpdate();
            hashes.Add(scene.StateHash());
        }
        return hashes;
    }
}
