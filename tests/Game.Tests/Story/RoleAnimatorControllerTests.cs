/*
 * Checks how a figure's controller turns clip names into the numbers that steer its animator, and
 * when it reports that a clip has ended. The constructor loads a small table of numbers and names,
 * waits until it has been read and sets the static end callback, which collects the reported
 * names. Tests build a figure with one or more animators, whose transitions take their numbers
 * from that same table, so no figure can be built before the table is there. They then play or
 * queue clips, run frames and compare the present clip, the animator's number and the reported
 * ends.
 */
using Engine.Animation;
using Game.Story;

namespace Game.Tests.Story;

public sealed class RoleAnimatorControllerTests : IDisposable
{
    private static readonly string[] Clips = ["stand_1", "run_1", "hit_1", "death_1"];

    private readonly GameWorld game = new();
    private readonly List<string> ends = [];

    public RoleAnimatorControllerTests()
    {
        // The table is faulty on purpose: a blank row, a name without a number, idle_1 twice and a
        // row with an extra column. Five names remain, exactly two errors are told, and idle_1
        // keeps its first number, 4, not 9.
        game.Put("configbyte/configbyte_bundle.ab", GameWorld.Text("AnimationConfig", "0\tstand_1\r\n4\tidle_1\r\n\r\nwalk_1\r\n9\tidle_1\r\n1\trun_1\textra\r\n7\thit_1\r\n8\tdeath_1\r\n"));
        game.Finish();
        game.Root.SetUsedAssetBundle(true);
        game.World.RunFrames();
        RoleAnimatorController.Init();
        game.World.RunUntil(() => RoleAnimatorController.ClipIndexDic.Count == 5);
        Assert.Equal(2, game.World.TakeErrors().Length);
        RoleAnimatorController.playAnimatorEndCallBack = (_, name) => ends.Add(name);
    }

    public void Dispose()
    {
        // The callback is static, so without this it would outlive the test and go on writing into
        // this instance's list.
        RoleAnimatorController.playAnimatorEndCallBack = null;
        game.Dispose();
    }

    [Fact]
    public void A_clip_follows_its_number_and_tells_its_end_once()
    {
        var role = Role(Clips);
        role.Play("run_1", true);
        game.World.RunFrames(6);
        // The table gives run_1 the number 1. The same number must arrive in the "state"
        // parameter, and the animator must have followed it to the state of that name.
        Assert.Equal(("run_1", 1, true), (role.getNowPlayName(), role.animator!.GetParameter("state"), role.animator.GetCurrent(0).IsNamed("run_1")));
        // run_1 loops, but its end is told once only, after its first second. The frames further
        // down add no second report.
        game.World.RunFrames(40);
        Assert.Equal(["run_1"], ends);
        // one that is cut short is over at once, its successor was not asked to tell
        role.Play("hit_1", true);
        role.Play("stand_1", false);
        game.World.RunFrames(40);
        Assert.Equal(["run_1", "hit_1"], ends);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_end_names_its_clip_also_when_that_has_been_forgotten(bool isCutShort)
    {
        var role = Role(Clips);
        role.Play("hit_1", true);
        // Asking for the controller again comes between the start of hit_1 and its end. The report
        // must still carry the name hit_1, whether the clip runs out or PlayForce cuts it short.
        RoleAnimatorController.GetOrCreateAnimatorController(role.Node, false);
        if (isCutShort) role.PlayForce("run_1", true);
        game.World.RunFrames(70);
        Assert.Equal(isCutShort ? ["hit_1", "run_1"] : ["hit_1"], ends);
    }

    [Fact]
    public void What_the_table_lacks_is_told_and_left_out()
    {
        // The entry is removed only after the figure has been built, because Controller looks up
        // the number of each clip and would throw on a missing one.
        var role = Role("idle_1", "run_1");
        ((Dictionary<string, int>)RoleAnimatorController.ClipIndexDic).Remove("idle_1");
        role.Play("run_1", false);
        role.Play("stand_1", true);
        // These three calls tell two errors. The figure has no stand_1, and idle_1, which would be
        // played instead, has just lost its number; dance_1 is not in the table at all.
        role.Queue("dance_1", "stand_1");
        Assert.Equal(2, game.World.TakeErrors().Length);
        role.Queue("run_1", "stand_1");
        game.World.RunFrames(10);
        Assert.Equal("run_1", role.getNowPlayName());
    }

    [Fact]
    public void The_present_clip_starts_again_but_the_ready_stance_goes_on()
    {
        var role = Role(Clips);
        foreach (var (clip, startsAgain) in new[] { ("hit_1", true), ("stand_1", false) })
        {
            role.Play(clip, false);
            game.World.RunFrames(15);
            // Taken 15 frames into the clip, so a restart shows as a smaller time and a clip that
            // goes on does not.
            var before = role.animator!.GetCurrent(0).Time;
            role.Play(clip, true);
            Assert.Equal(startsAgain, role.animator.GetCurrent(0).Time < before);
        }
        game.World.RunFrames(40);
        // Asking for the present clip again with true does not order a report: hit_1 is restarted
        // that way and then cut short by stand_1, yet nothing is told.
        Assert.Empty(ends);
    }

    /// <summary>
    /// Only the stance has a replacement: stand_1 becomes idle_1 with number 4. Another clip the
    /// figure lacks, such as death_1, plays nothing and leaves the name empty and the parameter at
    /// 0.
    /// </summary>
    [Theory]
    [InlineData("stand_1", "idle_1", 4)]
    [InlineData("idle_1", "idle_1", 4)]
    [InlineData("death_1", "", 0)]
    [InlineData("dance_1", "", 0)]
    public void A_figure_without_a_stance_idles(string asked, string played, int number)
    {
        var role = Role("idle_1", "run_1");
        role.Play(asked, false);
        Assert.Equal((played, number), (role.getNowPlayName(), role.animator!.GetParameter("state")));
    }

    [Fact]
    public void A_queued_clip_comes_near_the_end_unless_another_one_comes_first()
    {
        var role = Role(Clips);
        role.Play("hit_1", false);
        role.Queue("hit_1", "stand_1");
        // The first clip queued behind hit_1 holds its place: stand_1 follows, not death_1.
        role.Queue("hit_1", "death_1");
        game.World.RunFrames(20);
        Assert.Equal("hit_1", role.getNowPlayName());
        game.World.RunFrames(15);
        Assert.Equal("stand_1", role.getNowPlayName());

        role.Play("hit_1", false);
        role.Queue("hit_1", "stand_1");
        // A clip played directly drops the queue, so stand_1 does not come after hit_1's time is
        // up.
        role.Play("run_1", false);
        game.World.RunFrames(40);
        Assert.Equal("run_1", role.getNowPlayName());
    }

    [Fact]
    public void Of_several_animators_the_one_right_below_counts()
    {
        var model = new Node("model");
        // Two levels below the model, this animator is used only as long as none sits directly
        // below it.
        var deep = new Node("effect", new Node("bone", model.Transform).Transform).Add<Animator>();
        deep.Controller = Controller("stand_1");
        Assert.Same(deep, RoleAnimatorController.GetOrCreateAnimatorController(model, false).animator);
        var near = new Node("body", model.Transform).Add<Animator>();
        near.Controller = Controller("run_1");
        // Asked again with true after the nearer animator was added, the controller changes over
        // to it, and the clips it knows change too: run_1 is there, stand_1 is not.
        var role = RoleAnimatorController.GetOrCreateAnimatorController(model, true);
        Assert.Same(near, role.animator);
        Assert.Equal((true, false, 1f), (role.isHaveAni("run_1"), role.isHaveAni("stand_1"), role.GetAniTime("run_1")));
    }

    /// <summary>
    /// The names must be in the loaded table, and the first one is the state in which the figure
    /// starts.
    /// </summary>
    private static RoleAnimatorController Role(params string[] clips)
    {
        var model = new Node("model");
        model.Add<Animator>().Controller = Controller(clips);
        return RoleAnimatorController.GetOrCreateAnimatorController(model, false);
    }

    /// <summary>Clips of one second, each reached by its number.</summary>
    private static AnimationController Controller(params string[] clips) => new()
    {
        Parameters = [new() { Name = "state" }],
        Layers =
        [
            new()
            {
                // At least one clip is needed here. Of the states below only stand_1 and run_1
                // loop; the others stop after their second.
                DefaultState = clips[0],
                States = [.. clips.Select(name => new ControllerState { Name = name, Clip = new() { Name = name, Length = 1, Loop = name is "stand_1" or "run_1" } })],
                Transitions = [.. clips.Select(name => new ControllerTransition { To = name, Conditions = [new() { Parameter = "state", Value = RoleAnimatorController.ClipIndexDic[name] }] })],
            },
        ],
    };
}
