/*
 * Checks that visibility is reported per renderer and not per camera: two cameras look in opposite
 * directions while a thing is moved, switched and destroyed, and its listener must hear only real
 * changes.
 */
namespace Engine.Tests.Rendering;

public sealed class VisibilityTests : IDisposable
{
    private readonly DrawnWorld world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_renderer_tells_once_when_it_comes_and_goes()
    {
        var other = DrawnWorld.NewCamera("Other", 1);
        other.Transform.LocalEuler = new Vector3(0, 180, 0);
        var thing = DrawnWorld.Show("Thing", DrawnWorld.NewMaterial());
        var listener = thing.Node.Add<Listener>();
        // Makes one change, gives it two frames to show, and returns what was heard since the
        // previous call.
        string After(Action change)
        {
            change();
            world.RunFrames(2);
            var heard = string.Join(' ', listener.Heard);
            listener.Heard.Clear();
            return heard;
        }
        Assert.Equal("True", After(() => { }));
        // Behind the main camera but before the turned one: still seen by one of them, so nothing
        // is told.
        Assert.Equal("", After(() => thing.Transform.LocalPosition = new Vector3(0, 0, -10)));
        Assert.Equal("False", After(() => thing.Transform.LocalPosition = new Vector3(0, 5000, 0)));
        Assert.Equal("True", After(() => thing.Transform.LocalPosition = new Vector3(0, 0, 10)));
        Assert.Equal("False", After(() => thing.Enabled = false));
        Assert.Equal("True", After(() => thing.Enabled = true));
        Assert.Equal("False", After(thing.Destroy));
    }

    private sealed class Listener : Component, IVisibilityListener
    {
        public readonly List<bool> Heard = [];
        public void VisibilityChanged(bool visible) => Heard.Add(visible);
    }
}
