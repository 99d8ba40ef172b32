/*
 * Checks how CLodManager picks a model by distance, loads it, hides it with its group and drops it
 * when unseen. The tests create a CLodGroup through Add, move the target or camera and call
 * RefreshGroup. Loads go to HandLoader, which holds requests back until AnswerAll, so a test can
 * look at the time before, during and after loading. Results are read from the group's levels or
 * from the agent nodes below CAgentManager.
 */
using Game.Scenery.Detail;

namespace Game.Tests.Scenery;

public sealed class DetailTests : IDisposable
{
    private readonly GameWorld game = new();
    private readonly HandLoader loader = new();
    private readonly CLodManager manager;

    public DetailTests()
    {
        manager = new Node("lod").Add<CLodManager>();
        manager.target = new Node("player").Transform;
        CTemplateLoader.instance.RegisterLoadAction(loader);
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The ratios add up and are scaled by 30: 0.2, 0.3 and 0.5 give limits at 6, 15 and 30. A
    /// limit belongs to the farther level, except that 30 itself still counts. If the ratios end
    /// early, the last level reaches on to 30. Beyond that, or without levels, -1 means that no
    /// model is active.
    /// </summary>
    [Theory]
    [InlineData("0.2 0.3 0.5", "0=0 5.9=0 6=1 14.9=1 15=2 30=2 30.1=-1")]
    [InlineData("0.2 0.3", "5=0 15=1 30=1")]
    [InlineData("", "1=-1")]
    public void The_distance_chooses_the_model(string ratios, string levels)
    {
        var group = Add(ratios);
        foreach (var step in levels.Split(' '))
        {
            var (distance, level) = (float.Parse(step.Split('=')[0]), int.Parse(step.Split('=')[1]));
            manager.target!.Position = new(distance, 0, 0);
            manager.RefreshGroup(group);
            // Nothing is answered in this test, so a level's agent has to be active while its
            // model is still loading.
            Assert.Equal(level, group.levels.FindIndex(other => other.agent is { } agent && agent != null && agent.Node.Active));
        }
    }

    [Fact]
    public void Models_that_nobody_sees_are_forgotten_after_three_seconds_also_while_they_load()
    {
        var eye = new Node("eye").Add<Camera>();
        // From z = -5 the camera faces the group at the origin; the turn by 180 degrees below puts
        // it out of sight.
        eye.Transform.Position = new(0, 0, -5);
        var group = Add("1");
        manager.RefreshGroup(group);
        loader.AnswerAll();
        game.World.RunFrames(2);
        Assert.Equal(1, manager.visible_agents_count);
        eye.Transform.Euler = new(0, 180, 0);
        // Three seconds are 90 frames: after 85 the model is still there, after 95 it is gone.
        game.World.RunFrames(85);
        Assert.True(group.levels[0].agent is { } agent && agent != null);
        game.World.RunFrames(10);
        Assert.True(group.levels[0].agent == null);
        Assert.DoesNotContain("Lod level:0", Agents());

        manager.RefreshGroup(group);
        // The group goes while its load is pending. The agent has to wait for the answer and is
        // cleared away only then.
        group.Node.DestroyNow();
        game.World.RunFrames(2);
        Assert.Contains("Lod level:0", Agents());
        loader.AnswerAll();
        game.World.RunFrames(2);
        Assert.Empty(Agents());
        Assert.Empty(game.World.TakeErrors());
    }

    [Theory]
    [InlineData("model")]
    [InlineData("")]
    public void A_model_that_nobody_has_is_told_once_and_replaced(string path)
    {
        var group = Add("0.5 0.5", path);
        for (var i = 0; i < 4; i++)
        {
            manager.RefreshGroup(group);
            loader.AnswerAll(isFound: false);
            game.World.RunFrames(2);
        }
        // Four rounds of failure may leave one error in total, so a failed model must not be
        // reported anew at each refresh.
        Assert.Single(game.World.TakeErrors());
        Assert.Equal(["Lod level:default"], Shown());
    }

    [Fact]
    public void Models_are_seen_only_while_their_group_is_on()
    {
        var scene = new Node("scene");
        var group = Add("1");
        group.Transform.SetParent(scene.Transform, true);
        // The default agent stands in until the first refresh, which makes way for the agent of
        // level 0. Both have to follow the scene's switch at once, with no frame between.
        foreach (var shown in new[] { "Lod level:default", "Lod level:0" })
        {
            Assert.Equal([shown], Shown());
            scene.Active = false;
            Assert.Empty(Shown());
            scene.Active = true;
            manager.RefreshGroup(group);
        }
        scene.Active = false;
        manager.RefreshGroup(group);
        // The model arrives while the scene is off, and its arrival must not switch it on.
        loader.AnswerAll();
        Assert.Empty(Shown());
    }

    private static string[] Shown() => [.. Agents().Where(name => CAgentManager.instance.Transform.Find(name)!.Node.Active)];

    private static string[] Agents()
    {
        var home = CAgentManager.instance.Transform;
        return [.. Enumerable.Range(0, home.ChildCount).Select(i => home.Child(i).Name)];
    }

    private CLodGroup Add(string ratios, string path = "model")
    {
        var group = new Node("group").Add<CLodGroup>();
        // The ratios go into the JSON as written. Dropping empty entries makes "" a group without
        // levels instead of one broken level.
        var levels = ratios.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(ratio => $$"""{"m_fRatio":{{ratio}},"m_sGraphicID":"{{path}}"}""");
        StoredText.ReadFields(group, $$"""{"m_listLevels":[{{string.Join(',', levels)}}]}""");
        game.World.RunFrames();
        return group;
    }

    private sealed class HandLoader : ILoadAction
    {
        private readonly List<Action<bool>> waiting = [];

        /// <summary>
        /// Keeps the answer as a function and calls nothing yet. When answered, it passes on either
        /// null or a node with a small triangle, which gives the camera something to see.
        /// </summary>
        public void LoadObject(string asset_path, ObjectLoaded? callback) => waiting.Add(isFound =>
        {
            if (!isFound)
            {
                callback!(asset_path, null, false);
                return;
            }
            var model = new Node(asset_path).Add<MeshRenderer>();
            model.Mesh = new("model") { Positions = [new(-1, 0, 0), new(0, 1, 0), new(1, 0, 0)] };
            callback!(asset_path, model.Node, false);
        });

        public void Update() { }

        public void AnswerAll(bool isFound = true)
        {
            // A callback must not ask for another load here, because a List throws when it is
            // changed during foreach.
            foreach (var answer in waiting) answer(isFound);
            waiting.Clear();
        }
    }
}
