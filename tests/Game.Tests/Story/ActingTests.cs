/*
 * Tests how story characters are shown, posed and moved: the portrait in a dialogue, animators
 * driven by sequences, a role held before the camera, and a walk along a path. Each test builds
 * its nodes by hand in a fresh GameWorld, calls Finish, then advances frame by frame and looks at
 * the state between. Because time passes only through RunFrames and RunUntil, the frame counts are
 * chosen to land inside or after a fade, clip or step. Clips supplies the animation controllers
 * and Point the path nodes.
 */
using Engine.Animation;
using Engine.Sequencing;
using Game.Assets.Pools;
using Game.Cameras;
using Game.Story.Dialogue;
using Game.Story.Paths;
using Game.Story.Roles;
using Game.Story.Sequences;

namespace Game.Tests.Story;

public sealed class ActingTests : IDisposable
{
    private readonly GameWorld game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_portrait_shows_who_was_asked_for_last_and_lets_them_talk()
    {
        // Each role needs its own bundle, stored under a lower-case path, while the template
        // inside keeps its capitals.
        foreach (var name in new[] { "Fox", "Owl" })
            game.Put($"roles/{name}/{name}_juqing.ab".ToLowerInvariant(), GameWorld.Template($"Roles/{name}/{name}_juqing", $$"""{ "name": "{{name}}", "parts": [{ "type": "Animator" }] }"""));
        game.Finish();
        game.Root.SetUsedAssetBundle(true);
        game.World.RunFrames();
        FPoolManager.Instance.CreatePool("StoryRole");
        var picture = new Node("portrait", new Node("canvas").Add<Canvas>().Transform).Add<RawImage>();
        picture.UiRect.SizeDelta = new(64);
        var portrait = picture.Node.Add<Dialogue3DShow>();
        var shown = 0;
        portrait.Init("Fox", 2, 2, _ => shown++);
        // The second request is made before the first can be answered. Fox must be dropped, so the
        // shared counter ends at 1 and not at 2.
        portrait.Init("Owl", 2, 2, _ => shown++);
        game.World.RunUntil(() => shown > 0);
        // Gives a late Fox time to arrive and spoil the picture or the count.
        game.World.RunFrames(10);
        Assert.Equal((1, "Owl_juqing"), (shown, portrait.LoadObj!.Name));
        Assert.Equal(new Vector3(-1200, -1000, -1000), portrait.RoleRoot!.Transform.Position);

        // a fade that began later wins
        portrait.FadeIn(1);
        // Both fades start without a frame between them. If the one-second FadeIn went on writing
        // the colour, it would not settle at the 0.5 where FadeOut ends.
        portrait.FadeOut(0.2f);
        game.World.RunFrames(40);
        Assert.Equal(0.5f, picture.Color.R, 0.01f);

        // whoever comes next is bright as well
        portrait.Init("Fox", 2, 2, _ => shown++);
        game.World.RunUntil(() => shown > 1);
        // Checked just as Fox appears: the picture is still about as dark as Owl left it, hence
        // the wider tolerance, and it brightens to white over the next frames instead of jumping.
        Assert.Equal(0.5f, picture.Color.R, 0.05f);
        game.World.RunFrames(20);
        Assert.Equal(Color.White, picture.Color);
        portrait.FadeOut(0.2f);
        game.World.RunFrames(10);
        Assert.Equal(0.5f, picture.Color.R, 0.01f);

        // The first clip is the default state. The two with "_to_" in their names are the passages
        // between the idle pose and the talking pose, and the talk must go through both.
        portrait.GetAni()!.Controller = Clips(("daiji_moren_zl", 1), ("daiji_to_chayao", 0.5f), ("chayao_moren_sh", 0.4f), ("chayao_to_daiji", 0.5f));
        portrait.InitDefaultAni(null);
        game.World.RunFrames(5);
        portrait.AutoTalk(1.5f, EStoryRolePose.chayao, EStoryRoleMood.moren);
        List<string> seen = [];
        for (var i = 0; i < 75; i++)
        {
            game.World.RunFrames();
            // During a cross fade the coming clip counts as the present one; a next state of
            // length zero means that no fade is running.
            var now = portrait.GetAni()!.GetNext(0) is { Length: > 0 } next ? next : portrait.GetAni()!.GetCurrent(0);
            var name = new[] { "daiji_moren_zl", "daiji_to_chayao", "chayao_moren_sh", "chayao_to_daiji" }.First(now.IsNamed);
            // Only changes are noted, so 75 samples shrink to four names. The list expected below
            // does not begin with the idle clip, so the passage must already be under way at the
            // first sample.
            if (seen.LastOrDefault() != name) seen.Add(name);
        }
        Assert.Equal(["daiji_to_chayao", "chayao_moren_sh", "chayao_to_daiji", "daiji_moren_zl"], seen);
    }

    /// <summary>Clips are called by their names; a number names none.</summary>
    [Theory]
    [InlineData("chayao", 0)]
    [InlineData("1", 1)]
    [InlineData("daiji, chayao", 1)]
    public void Only_names_count_as_poses(string pose, int errors)
    {
        game.Finish();
        var portrait = new Node("portrait", new Node("canvas").Add<Canvas>().Transform).Add<RawImage>().Node.Add<Dialogue3DShow>();
        // Enum parsing in .NET accepts "1" as a number and "daiji, chayao" as a combination, so
        // both must be turned down expressly.
        portrait.PlayByStrings([pose, "moren", "zl"]);
        // No character is loaded here, so only the lines about parsing are counted and other
        // errors do not matter.
        Assert.Equal(errors, game.World.TakeErrors().Count(static line => line.Contains("enum parse failed")));
    }

    /// <summary>
    /// When bound, the track finds the hero through the director's reference with the same key.
    /// Otherwise it makes a copy of the template below the director, and that copy alone must
    /// vanish at the end.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_sequence_clears_away_only_its_own_characters(bool isBound)
    {
        game.Finish();
        var director = new Node("director").Add<Director>();
        var hero = new Node("hero").Add<Animator>();
        hero.Controller = Clips(("stand", 1), ("wave", 1));
        var track = new RoleAnimControlTrack { Name = "hero", AssetTemplate = isBound ? null : hero.Node, Clips = [new RoleAnimPlayableClip { stateName = "wave", speed = 2, Duration = 0.5 }] };
        if (isBound) director.References.Add(new() { Key = "hero", Target = hero });
        director.Sequence = DataAsset.Create<Sequence>();
        director.Sequence.Tracks.Add(track);
        // Moved away from the origin to show that the actor, bound or copied, is brought to where
        // the director stands.
        director.Transform.Position = new(3, 0, 0);
        director.Play();
        game.World.RunFrames(3);
        // Has to be looked up while the sequence plays, since the copy exists only during that
        // time.
        var actor = isBound ? hero : director.Node.Get<Animator>(Reach.Below)!;
        Assert.Equal((true, 2, new Vector3(3, 0, 0)), (actor.GetCurrent(0).IsNamed("wave"), actor.Speed, actor.Transform.Position));
        game.World.RunFrames(30);
        // The variable still holds a reference, for it was used above; comparing it with null
        // tells whether the engine has destroyed the object.
        Assert.Equal(isBound, actor != null);
        // The hero served as the template in the unbound case and must outlive its copy.
        Assert.True(hero != null);
    }

    [Fact]
    public void A_role_shows_what_it_is_asked_for_while_it_idles()
    {
        game.Finish();
        var hero = new Node("hero").Add<Animator>();
        hero.Controller = Clips(("stand", 1), ("wave", 1));
        // Kept inactive until the references and both arrays are filled, so that nothing wakes up
        // half equipped.
        var role = new Node("role") { Active = false };
        role.Add<Director>().References.Add(new() { Key = "hero", Target = hero });
        var plays = role.Add<RoleTimeline>();
        (plays.idelArr, plays.showArr) = ([Playing("stand")], [Playing("wave")]);
        var manager = role.Add<RoleTimelineManager>();
        role.Active = true;
        var director = role.Get<Director>()!;
        director.Sequence = plays.idelArr[0];
        director.Play();
        game.World.RunFrames(5);
        // Interrupts the idle sequence, which has run for only five frames of its one second, and
        // puts the one from showArr in its place.
        manager.Play();
        game.World.RunFrames(5);
        Assert.True(hero.GetCurrent(0).IsNamed("wave"));
        // then it idles again
        game.World.RunFrames(30);
        Assert.True(hero.GetCurrent(0).IsNamed("stand"));

        static Sequence Playing(string clip)
        {
            var sequence = DataAsset.Create<Sequence>();
            sequence.Tracks.Add(new RoleAnimControlTrack { Name = "hero", Clips = [new RoleAnimPlayableClip { stateName = clip, Duration = 1 }] });
            return sequence;
        }
    }

    [Fact]
    public void A_role_before_the_camera_stands_still_in_the_picture()
    {
        game.Finish();
        GraphicsManager.CreateInstance(null);
        game.World.RunFrames();
        var view = new Node("view") { Active = false };
        view.Add<Camera>();
        view.Add<VisualCamera>();
        view.Active = true;
        var place = new Node("place").Add<RoleTargetCamera>();
        place.Init(new("role"), 0.5f, DataAsset.Create<RoleTargetCameraSO>());
        for (var i = 0; i < 5; i++)
        {
            (view.Transform.Position, view.Transform.Euler) = (new(i * 3, i, 0), new(0, i * 20, 0));
            game.World.RunFrames();
            // Measured in the camera's own space, where the way ahead is negative Z. At i = 2 the
            // camera stands at (6, 2, 0), turned by 40 degrees, and the role must still be at
            // (0.5, 0, -1.732).
            var seen = Vector3.Transform(place.Transform.Position, GraphicsManager.Instance.MainCamera.WorldToCamera);
            Assert.True(Vector3.Distance(new(0.5f, 0, -MathF.Sqrt(3)), seen) < 1e-3f, $"{seen}");
        }
        place.ActionScale(1, 3, 1);
        game.World.RunFrames(10);
        // Grows from 1 to 3 over time: after ten frames it must be under way, neither untouched
        // nor finished.
        Assert.InRange(place.Transform.LocalScale.X, 1.1f, 2.9f);
        game.World.RunFrames(30);
        Assert.Equal(3, place.Transform.LocalScale.X, 1e-3f);
        // Switching the component off and on takes back the scale of the last action.
        place.Enabled = false;
        place.Enabled = true;
        game.World.RunFrames();
        Assert.Equal(1, place.Transform.LocalScale.X);
    }

    [Fact]
    public void Somebody_is_led_along_a_way_and_back()
    {
        game.Finish();
        var step = new Node("step").Add<DoDynamicPath>();
        (step.StartPoint, step.PathPoint) = (Point("a", step.Transform, 1), new Node("points", step.Transform).Transform);
        // c hangs below b, not beside it, to show that points are gathered depth first: b, c, d
        // become point_1 to point_3.
        Point("c", Point("b", step.PathPoint, 2), 3);
        Point("d", step.PathPoint, 4);
        step.AynsPoint();
        Assert.Equal(["Start", "point_1", "point_2", "point_3"], step.PathPointList.Select(static point => point.Name));

        (step.ReadyTime, step.MoveTime, step.WaitTime) = (0.2f, 1, 0.2f);
        var (walker, calls) = (new Node("walker"), new List<string>());
        // The callbacks must be in place before PlayStep, as "ready" is due at the very start.
        step.SetActions(() => calls.Add("ready"), () => calls.Add("go"), () => calls.Add("there"));
        step.SetTotalCompleteCallBack(() => calls.Add("end"));
        step.PlayStep(walker.Transform);
        game.World.RunFrames(3);
        Assert.Equal((1, "ready"), (walker.Transform.Position.X, string.Join(' ', calls)));
        // Ready, move and wait add up to 1.4 seconds, which these frames cover. The three before
        // lie within the 0.2 seconds of getting ready, so the walker had been put at the start but
        // had not set off.
        game.World.RunFrames(45);
        Assert.Equal((4, "ready go there end"), (walker.Transform.Position.X, string.Join(' ', calls)));

        // Copied before Reverse, so the check follows the same four nodes whatever happens to the
        // list: the one that stood at 1 must now stand at 4.
        Transform[] points = [.. step.PathPointList];
        step.Reverse();
        Assert.Equal([4, 3, 2, 1], points.Select(static point => point.Position.X));
    }

    private static Transform Point(string name, Transform parent, float x) => new Node(name, parent) { Transform = { Position = new(x, 0, 0) } }.Transform;

    /// <summary>
    /// Each state bears the name of its clip and loops, so a clip goes on until something else is
    /// asked for.
    /// </summary>
    private static AnimationController Clips(params (string Name, float Length)[] clips) => new()
    {
        Layers = [new() { DefaultState = clips[0].Name, States = [.. clips.Select(static clip => new ControllerState { Name = clip.Name, Clip = new() { Name = clip.Name, Length = clip.Length, Loop = true } })] }],
    };
}
