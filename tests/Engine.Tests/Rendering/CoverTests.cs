/*
 * Checks that a frame is drawn right after a LoadingCover is added and right after it is
 * destroyed, five times over on one node.
 */
namespace Engine.Tests.Rendering;

public sealed class CoverTests : IDisposable
{
    private readonly DrawnWorld world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_cover_is_seen_in_its_first_frame_and_the_world_in_the_one_that_takes_it_away()
    {
        var cover = new Node("Cover").Add<UiRect>().Node;
        world.RunFrames();
        for (var i = 0; i < 5; i++)
        {
            cover.Add<LoadingCover>();
            Assert.True(IsNextFrameDrawn(), "a new cover");
            world.RunFrames(3);
            cover.Get<LoadingCover>()!.DestroyNow();
            Assert.True(IsNextFrameDrawn(), "the world again");
        }
    }

    private bool IsNextFrameDrawn()
    {
        // Cleared first, so a pass counted below can only come from this one frame.
        world.Device.Clear();
        world.RunFrames();
        return world.Device.Passes.Count > 0;
    }
}
