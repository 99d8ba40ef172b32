using Game.Cameras.Paths;

namespace Game.Tests.Cameras;

public sealed class PathTests : IDisposable
{
    private static readonly Vector3[] Corners = [new(0, 0, 0), new(10, 0, 0), new(10, 0, 30), new(0, 0, 30)];

    private readonly GameWorld game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_smooth_path_runs_through_its_waypoints_without_a_kink(bool looped)
    {
        var path = Smooth(looped);
        for (var i = 0; i < Corners.Length; i++)
        {
            AssertNear(Corners[i], path.EvaluatePosition(i));
            if (!looped && i is 0 or 3) continue;
            AssertNear(path.EvaluateTangent(i - 0.001f), path.EvaluateTangent(i + 0.001f), path.EvaluateTangent(i).Length() / 20);
        }
        AssertNear(looped ? Corners[0] : Corners[3], path.EvaluatePosition(4));
        AssertNear(looped ? path.EvaluatePosition(3.5f) : Corners[0], path.EvaluatePosition(-0.5f));
    }

    [Theory]
    [InlineData(false, 12)]
    [InlineData(true, 9)]
    public void A_cart_keeps_its_speed_whatever_the_waypoints_are_apart(bool looped, float speed)
    {
        var cart = new Node("cart").Add<DollyCart>();
        (cart.m_Path, cart.m_Speed) = (Smooth(looped), speed);
        game.World.RunFrames();
        var length = cart.m_Path.PathLength;
        for (var i = 0; i < 90; i++)
        {
            var (last, at) = (cart.Transform.Position, cart.m_Position);
            game.World.RunFrames();
            if (at + speed / 30 < length) Assert.InRange(Vector3.Distance(last, cart.Transform.Position), speed / 30 * 0.93f, speed / 30 * 1.07f);
        }
        game.World.RunFrames(300);
        Assert.Equal(looped, cart.m_Position < length);
    }

    [Fact]
    public void A_path_is_measured_at_a_million_places_at_most()
    {
        GEVPathBase usual = Smooth(false), fine = Smooth(false);
        fine.m_Resolution = int.MaxValue;
        Assert.Equal(usual.PathLength, fine.PathLength, usual.PathLength / 100);
        Assert.Equal(usual.GetPathPositionFromDistance(20), fine.GetPathPositionFromDistance(20), 0.01f);
    }

    [Theory]
    [InlineData(2, -1, 2f)]
    [InlineData(0.25f, -1, 0.25f)]
    [InlineData(3, -1, 3f)]
    [InlineData(2.6f, 1, 2.11f)]
    public void The_nearest_place_is_found_within_the_search(float place, int radius, float found)
    {
        var path = Smooth(false);
        Assert.Equal(found, path.FindClosestPoint(path.EvaluatePosition(place), 0, radius, 10), 0.01f);
    }

    [Fact]
    public void Rolls_of_the_closing_piece_lose_their_full_turns()
    {
        var path = new Node("path").Add<GEVPath>();
        path.m_Looped = true;
        path.m_Waypoints = [.. new[] { 10f, 0, 750 }.Select((roll, i) => new GEVPath.Waypoint { position = Corners[i], tangent = new(1, 0, 1), roll = roll })];
        Assert.Equal(20, Roll(2.5f), 0.5f);
        Assert.Equal(5, Roll(0.5f), 0.5f);

        float Roll(float at) => Rotations.ToEuler(path.EvaluateOrientation(at)).Z;
    }

    private static GEVSmoothPath Smooth(bool looped)
    {
        var path = new Node("path").Add<GEVSmoothPath>();
        path.m_Looped = looped;
        path.m_Waypoints = [.. Corners.Select(corner => new GEVSmoothPath.Waypoint { position = corner })];
        return path;
    }

    private static void AssertNear(Vector3 expected, Vector3 actual, float distance = 0.001f) =>
        Assert.True(Vector3.Distance(expected, actual) <= distance, $"{actual} is not {expected}");
}
