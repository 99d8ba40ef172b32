/*
 * Checks when graphics are rebuilt, by counting the BuildMesh calls of a Marking graphic that can
 * mark another one or throw. Counts are read after a frame, so they show both work left undone and
 * work done needlessly.
 */
namespace Engine.Tests.UI;

public sealed class RebuildTests : IDisposable
{
    private readonly UiWorld world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void What_a_mesh_build_marks_is_built_in_the_same_frame()
    {
        var canvas = world.NewCanvas();
        var later = UiWorld.New<Marking>(canvas.Transform, "Later", 0, 0, 5, 5);
        var first = UiWorld.New<Marking>(canvas.Transform, "First", 0, 0, 5, 5);
        world.Run();
        (first.Builds, later.Builds) = (0, 0);
        first.Marked = later;
        first.SetVerticesDirty();
        world.Run();
        Assert.Equal((1, 1), (first.Builds, later.Builds));

        // The two now mark each other without end. The rebuild gives up after 8 more builds, added
        // to the 2 counted before, and reports one error that names First.
        later.Marked = first;
        first.SetVerticesDirty();
        world.Run();
        Assert.Contains("First", Assert.Single(world.TakeErrors()));
        Assert.Equal(8 + 2, first.Builds + later.Builds);
    }

    [Fact]
    public void A_broken_element_does_not_stop_the_others()
    {
        var canvas = world.NewCanvas();
        // The failing graphic is made before the sound one, and its error must carry the path of
        // its node.
        UiWorld.New<Marking>(canvas.Transform, "Broken", 0, 0, 5, 5).Fails = true;
        var sound = UiWorld.New<Marking>(canvas.Transform, "Sound", 0, 0, 5, 5);
        world.Run();
        Assert.Equal(1, sound.Builds);
        Assert.Contains("Canvas/Broken", Assert.Single(world.TakeErrors()));
    }

    [Fact]
    public void A_still_screen_builds_and_allocates_nothing()
    {
        var canvas = world.NewCanvas();
        new Node("EventSystem").Add<EventSystem>();
        var graphics = Enumerable.Range(0, 200).Select(i => UiWorld.New<Marking>(canvas.Transform, "Graphic", i, i, 50, 50)).ToArray();
        var label = world.NewLabel(canvas.Transform, "战斗");
        UiWorld.New<ScrollArea>(canvas.Transform, "List", 0, 0, 50, 50).Content = UiWorld.NewRect(canvas.Transform, "Content", 0, 0, 50, 500);
        world.Input.Move(60, 60);
        // The first 60 frames let layout, input and buffers settle, so that the measured ones show
        // only the cost of standing still.
        world.Run(60);
        var built = graphics.Sum(g => g.Builds);
        Assert.Equal(0, Allocations.Least(() => world.Run(50)));
        Assert.Equal(built, graphics.Sum(g => g.Builds));

        // A changed label must not make the 200 graphics on its canvas build again.
        label.Text = "开始";
        world.Run();
        Assert.Equal(built, graphics.Sum(g => g.Builds));
    }

    private sealed class Marking : Graphic
    {
        [NotStored] public int Builds;
        [NotStored] public Marking? Marked;
        [NotStored] public bool Fails;

        protected override void BuildMesh(UiMesh mesh)
        {
            if (Fails) throw new InvalidOperationException();
            Builds++;
            // Marks the other graphic in the middle of a build, which is the moment these tests
            // are about.
            Marked?.SetVerticesDirty();
            base.BuildMesh(mesh);
        }
    }
}
