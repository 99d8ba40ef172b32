/*
 * Checks how RedPointItem badges follow the counts that RedPointManager keeps for an id and a
 * param. Badge builds an item with a point of its own, Show turns the state of several items into
 * "on" and "off", and the tests change counts in between. The manager is one shared instance, so a
 * count set in one step still holds in the next.
 */
using Game.Script;

namespace Game.Tests.Script;

public sealed class RedPointTests : IDisposable
{
    private readonly ScriptWorld world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void APointShowsWhileItsOwnCountIsAboveZero()
    {
        var points = RedPointManager.Instance;
        points.SetRedpointState(7, 3, -1);
        var whole = Badge(7, -1);
        var first = Badge(7, 1);
        var second = Badge(7, 2);
        Assert.Equal("on off off", Show(whole, first, second));

        points.SetRedpointState(7, 1, 1);
        points.SetRedpointState(7, -2, 2);
        Assert.Equal("on on off", Show(whole, first, second));

        first.Refresh(8, 1);
        points.SetRedpointState(7, 9, 1);
        Assert.Equal("off", Show(first));
        points.SetRedpointState(8, 1, 1);
        Assert.Equal("on", Show(first));

        // A count that changes while the badge is hidden must show as soon as it is active again.
        second.Node.Active = false;
        points.SetRedpointState(7, 5, 2);
        second.Node.Active = true;
        Assert.Equal("on", Show(second));

        // With -1 the whole id goes, including param 2 with its count of 5; first listens to id 8
        // by now and stays on. Naming a param removes that one only, so taking 2 from id 8 leaves
        // param 1 alone.
        points.RemoveRedPointState(7, -1);
        Assert.Equal("off on off", Show(whole, first, second));
        points.RemoveRedPointState(8, 2);
        Assert.Equal("on", Show(first));
    }

    [Fact]
    public void ADefaultPointThatComesTooLateIsDestroyed()
    {
        world.Game.Put("ui/common/common_redpoint.ab", GameWorld.Template("UI/Common/common_redpoint", """{ "name": "common_redpoint" }"""));
        world.Game.Finish();
        RedPointManager.Instance.SetRedpointState(7, 3, -1);
        var kept = new Node("kept").Add<RedPointItem>();
        kept.Refresh(7, -1);
        // These nodes have no child to serve as point, so a copy of the template is loaded. This
        // one is destroyed before its copy arrives, which must not be left among the scene's
        // roots.
        var gone = new Node("gone").Add<RedPointItem>();
        gone.Node.DestroyNow();
        world.Game.World.RunUntil(() => kept.redPointObj != null);
        world.RunFrames(5);
        Assert.True(kept.redPointObj!.ActiveInScene);
        Assert.Equal(kept.Transform, kept.redPointObj.Transform.Parent);
        Assert.DoesNotContain(Scene.Roots, root => root.Name.StartsWith("common_redpoint", StringComparison.Ordinal));
        Assert.Empty(world.TakeErrors());
    }

    /// <summary>It got its key while it was hidden, and was never shown.</summary>
    [Fact]
    public void ADestroyedPointIsForgotten()
    {
        var gone = Forget();
        world.RunFrames(2);
        GC.Collect();
        Assert.False(gone.IsAlive);

        // A function of its own, so that no local variable of the test keeps the badge alive
        // during the collection.
        static WeakReference Forget()
        {
            var badge = Badge(0, -1);
            badge.Node.Active = false;
            badge.Refresh(7, 1);
            badge.Node.DestroyNow();
            return new(badge);
        }
    }

    private static RedPointItem Badge(ulong id, long param)
    {
        var node = new Node("badge") { Active = false };
        new Node("point", node.Transform);
        var badge = node.Add<RedPointItem>();
        (badge.ID, badge.param) = (id, param);
        node.Active = true;
        return badge;
    }

    private static string Show(params RedPointItem[] badges) => string.Join(' ', badges.Select(badge => badge.redPointObj!.Active ? "on" : "off"));
}
