/*
 * Runs a ScrollArea through frames of a UiWorld and checks where its content ends up. The
 * constructor builds a 300 by 300 viewport over content 1000 high, which leaves 700 units of
 * travel; tests resize the content when they need another range. The content is then moved by
 * property, velocity or hand input, and AnchoredPosition.Y is read back: 0 shows the top, larger
 * values lie further down. The notice counter is cleared once the set-up has settled, so a test
 * counts only what it causes.
 */
namespace Engine.Tests.UI;

public sealed class ScrollAreaTests : IDisposable
{
    private readonly UiWorld world = new();
    private readonly ScrollArea area;
    private readonly UiRect content;
    private int notices;

    public ScrollAreaTests()
    {
        new Node("EventSystem").Add<EventSystem>();
        area = UiWorld.New<Image>(world.NewCanvas().Transform, "Area", 0, 0, 300, 300).Node.Add<ScrollArea>();
        area.Horizontal = false;
        // Anchors along the top edge and a pivot at the top make AnchoredPosition.Y the distance
        // scrolled down; a SizeDelta.X of 0 gives the content the viewport's width, so there is no
        // sideways travel.
        content = new Node("Content", area.Transform).Add<UiRect>();
        (content.AnchorMin, content.AnchorMax, content.Pivot) = (new(0, 1), new(1, 1), new(0.5f, 1));
        (content.SizeDelta, content.AnchoredPosition) = (new(0, 1000), Vector2.Zero);
        area.Content = content;
        area.PositionChanged.Add(_ => notices++);
        world.Run(2);
        notices = 0;
    }

    public void Dispose() => world.Dispose();

    [Fact]
    public void Places_read_from_bottom_to_top()
    {
        Assert.Equal(new Vector2(0, 1), area.NormalizedPosition);
        // Half of the 700 units of travel, hence 0.5; the place 0 below is the full 700.
        content.AnchoredPosition = new(0, 350);
        Assert.Equal(0.5f, area.NormalizedPosition.Y);
        area.NormalizedPosition = new(0, 0);
        Assert.Equal(700, content.AnchoredPosition.Y);
        // Content of 200 fits into 300, so no travel is left to divide by and the place reads as
        // the top.
        content.SizeDelta = new(0, 200);
        Assert.Equal(new Vector2(0, 1), area.NormalizedPosition);

        // With nothing to scroll on either axis, setting a place must leave even an odd offset
        // alone.
        content.AnchoredPosition = new(30, 0);
        foreach (var place in (Vector2[])[new(0, 1), new(1, 0)])
        {
            area.NormalizedPosition = place;
            Assert.Equal(new Vector2(30, 0), content.AnchoredPosition);
        }
    }

    [Fact]
    public void Flings_run_out_and_pulls_spring_back()
    {
        // The content is long enough that the fling meets no edge. Thirty frames make one second,
        // after which 13.5 percent of the speed is left: 1000 becomes 135.
        content.SizeDelta = new(0, 100000);
        content.AnchoredPosition = new(0, 500);
        area.Velocity = new(0, 1000);
        world.Run(30);
        Assert.Equal(135, area.Velocity.Y, 1f);

        area.StopMovement();
        content.AnchoredPosition = new(0, -100);
        // Becomes the lower bound for the next frame, so the spring may neither fall back nor
        // shoot past 0.
        var nearest = -100f;
        for (var i = 0; i < 15; i++)
        {
            world.Run();
            Assert.InRange(content.AnchoredPosition.Y, nearest, 0);
            nearest = content.AnchoredPosition.Y;
        }
        Assert.InRange(nearest, -1, 0);
    }

    [Fact]
    public void Each_cause_gives_one_notice_a_frame()
    {
        Action[] causes =
        [
            () => content.AnchoredPosition = new(0, 100),
            () =>
            {
                // Travel is now 2000 - 300 = 1700, so the place 0.5 puts the content at 850. Two
                // changes in one frame still count as one notice.
                content.SizeDelta = new(0, 2000);
                area.NormalizedPosition = new(0, 0.5f);
            },
            () =>
            {
                world.Input.Move(100, 100);
                world.Input.Add(f => f.WheelTurned(new(0, -1)));
            },
        ];
        foreach (var cause in causes)
        {
            cause();
            world.Run();
            Assert.Equal(1, notices);
            world.Run(3);
            Assert.Equal(1, notices);
            notices = 0;
        }
        // The 850 from the second cause plus 60 for one wheel step.
        Assert.Equal(910, content.AnchoredPosition.Y, 0.1f);
    }

    [Fact]
    public void A_drag_moves_the_content_and_gives_way_at_the_edge()
    {
        world.Input.Move(100, 100);
        world.Input.Press();
        world.Run();
        world.Input.Move(100, 200);
        world.Run();
        Assert.Equal(100, content.AnchoredPosition.Y, 0.1f);
        // The pointer is now 100 below where it was pressed, which asks for -100. Beyond the edge
        // the pull is damped: 0.55 * 100 / 300 + 1 = 1.183, and (1 - 1 / 1.183) * 300 gives about
        // 46.5.
        world.Input.Move(100, 0);
        world.Run();
        Assert.Equal(-(1 - 1 / (0.55f * 100 / 300 + 1)) * 300, content.AnchoredPosition.Y, 0.1f);
        world.Input.Release();
        world.Run(30);
        Assert.Equal(0, content.AnchoredPosition.Y, 0.5f);
    }
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_pull_beyond_the_end_stays_there_when_more_content_comes(bool isHeld)
    {
        content.AnchoredPosition = new(0, 700);
        world.Input.Move(100, 100);
        world.Input.Press();
        world.Run();
        // Asks for 150 beyond the end at 700, which the damping cuts to roughly 65.
        world.Input.Move(100, 250);
        world.Run(30);
        if (!isHeld) world.Input.Release();
        world.Run(3);
        var place = content.AnchoredPosition.Y;
        Assert.InRange(place, 701, 800);
        // The end moves from 700 to 1700, so the place is no longer beyond it and nothing may pull
        // it back.
        content.SizeDelta = new(0, 2000);
        world.Run();
        // One more unit of movement. A held drag that still counted undamped from the press would
        // jump to 851.
        world.Input.Move(100, 251);
        world.Run();
        world.Input.Release();
        world.Run(30);
        Assert.Equal(place, content.AnchoredPosition.Y, 10f);
    }
}
