/*
 * Checks path finding and nearest-point queries on walkable ground put together from flat or
 * sloping rectangles. Tests add pieces through the Add helpers, ask Ground, and compare the
 * corners left in the shared path object. The random test instead compares path lengths with
 * ShortestWalk, a slow search that uses nothing of Ground. Ground is static, so that test clears
 * it before each new map.
 */
using Engine.Navigation;

namespace Engine.Tests.Navigation;

public sealed class GroundTests : IDisposable
{
    private readonly TestWorld world = new();
    private readonly NavPath path = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void Walks_round_the_inner_corner()
    {
        Add(new(0, 0, 0), 4, 4);
        Add(new(4, 0, 0), 6, 4);
        Add(new(0, 0, 4), 4, 6);
        // Start and end lie 0.5 above and 1 below the floor; the path has both at height 0. It
        // bends only at (4, 0, 4), the inner corner of the L.
        Assert.True(Ground.FindPath(new(9, 0.5f, 1), new(1, -1, 9), path));
        Near([new(9, 0, 1), new(4, 0, 4), new(1, 0, 9)]);
        Assert.True(Ground.FindPath(new(1, 0, 9), new(9, 0, 1), path));
        Near([new(1, 0, 9), new(4, 0, 4), new(9, 0, 1)]);
        // A path to its own start still has two corners, start and end.
        Assert.True(Ground.FindPath(new(1, 0, 1), new(1, 0, 1), path));
        Near([new(1, 0, 1), new(1, 0, 1)]);
    }

    [Fact]
    public void Finds_the_way_through_many_small_pieces()
    {
        // A wall along x = 5 leaves a gap at z = 18..20; the pieces were stored apart and do not fit exactly.
        for (var x = 0; x < 10; x++)
            for (var z = 0; z < 20; z++)
                if (x != 5 || z >= 18) Add(new(x + 0.0004f * (z % 2), 0, z), 1, 1);
        // The wall fills x = 5 to 6, so the path touches both of its edges at z = 18, first (5, 0,
        // 18) and then (6, 0, 18).
        Assert.True(Ground.FindPath(new(2, 0, 2), new(8, 0, 2), path));
        Near([new(2, 0, 2), new(5, 0, 18), new(6, 0, 18), new(8, 0, 2)]);
    }

    [Fact]
    public void Is_as_short_as_the_walk_over_all_visible_corners()
    {
        const int size = 9;
        for (var seed = 0; seed < 100; seed++)
        {
            var random = new Random(seed);
            Ground.Clear();
            var isBlocked = new bool[size, size];
            for (var x = 0; x < size; x++)
                for (var z = 0; z < size; z++)
                {
                    // The first and last cells, where x + z is 0 or 16, are left free for start
                    // and end; about 40 in 100 of the others are blocked.
                    isBlocked[x, z] = x + z > 0 && x + z < 2 * size - 2 && random.Next(100) < 40;
                    // Nobody squeezes between two blocks that touch at a corner, and the count below would: so there are none.
                    if (x > 0 && z > 0 && isBlocked[x, z] == isBlocked[x - 1, z - 1] && isBlocked[x - 1, z] == isBlocked[x, z - 1]) isBlocked[x, z] = isBlocked[x - 1, z];
                }
            // The rule against touching corners copies a neighbour's state and can thereby block
            // the last cell, which would leave the end off the ground.
            if (isBlocked[size - 1, size - 1]) continue;
            for (var x = 0; x < size; x++)
                for (var z = 0; z < size; z++)
                    if (!isBlocked[x, z]) Add(new(x, 0, z), 1, 1);

            var start = new Vector3(random.NextSingle(), 0, random.NextSingle());
            // X is 8 or 9, so the end lies exactly on an edge of the last cell, while Z falls
            // anywhere within it.
            var end = new Vector3(size - random.Next(2), 0, size - random.NextSingle());
            var expected = ShortestWalk(isBlocked, new(start.X, start.Z), new(end.X, end.Z));
            // An infinite length means that the end cannot be reached, and FindPath must then
            // return false.
            Assert.True(Ground.FindPath(start, end, path) == (expected < float.PositiveInfinity), $"seed {seed}");
            if (expected == float.PositiveInfinity) continue;
            var length = path.Corners.Zip(path.Corners.Skip(1), Vector3.Distance).Sum();
            Assert.True(Math.Abs(length - expected) < 1e-3, $"seed {seed}: {length} instead of {expected}: {string.Join(' ', path.Corners)}");
        }
    }

    [Fact]
    public void Gives_no_path_to_an_island_or_through_closed_areas()
    {
        Add(new(0, 0, 0), 4, 4);
        Add(new(4, 0, 0), 2, 4, area: 3);
        Add(new(6, 0, 0), 4, 4);
        Add(new(20, 0, 0), 4, 4);
        Assert.False(Ground.FindPath(new(1, 0, 1), new(21, 0, 1), path));
        Assert.Empty(path.Corners);
        // The goal lies 3 beyond the edge at x = 10, too far off to be moved onto the ground.
        Assert.False(Ground.FindPath(new(1, 0, 1), new(13, 0, 1), path));
        Assert.True(Ground.FindPath(new(1, 0, 1), new(9, 0, 1), path));
        Near([new(1, 0, 1), new(9, 0, 1)]);
        // With areas: 1 the pieces of area 0 stay open, but the strip of area 3 between them is
        // closed.
        Assert.False(Ground.FindPath(new(1, 0, 1), new(9, 0, 1), path, areas: 1));
        Assert.True(Ground.Nearest(new(5, 0, 1), 5, out var found, areas: 1));
        // From x = 5 the open pieces begin equally far away at 4 and at 6. Either is right, so 6
        // is counted as 4.
        Assert.Equal(4, found.X is 4 or 6 ? 4 : found.X, 1e-3);
    }

    [Theory]
    [InlineData(2, 9, 3, 10, true, 2, 1.1547f)]
    [InlineData(2, -3, 3, 10, true, 2, 1.1547f)]
    [InlineData(-1, 0, 3, 2, true, 0, 0)]
    [InlineData(2, 9, 3, 5, false, 0, 0)]
    public void Heights_are_exact_on_slopes(float x, float y, float z, float distance, bool isFound, float foundX, float foundY)
    {
        // The floor climbs at 30 degrees, so at x = 2 its height is 2 * tan 30° = 1.1547. That
        // point is found straight below or above, not at a right angle to the slope. From height 9
        // the gap is about 7.85, beyond the limit of 5 in the last case.
        var rise = MathF.Tan(MathF.PI / 6) * 10;
        Add([new(0, 0, 0), new(10, rise, 0), new(10, rise, 10), new(0, 0, 10)], Vector3.Zero, 0);
        Assert.Equal(isFound, Ground.Nearest(new(x, y, z), distance, out var found));
        if (!isFound) return;
        Assert.Equal(foundX, found.X, 1e-3);
        Assert.Equal(foundY, found.Y, 1e-3);
    }

    /// <summary>
    /// Lays a flat rectangle whose lowest x and z corner is at the position.
    /// </summary>
    private static void Add(Vector3 position, float width, float depth, byte area = 0) =>
        Add([new(0, 0, 0), new(width, 0, 0), new(width, 0, depth), new(0, 0, depth)], position, area);

    /// <summary>
    /// Takes four corners in order round the rectangle and splits it along the line from corner 0
    /// to corner 2. Both triangles are wound the same way, and the area is given once for each.
    /// </summary>
    private static void Add(Vector3[] corners, Vector3 position, byte area)
    {
        var mesh = DataAsset.Create<NavMesh>();
        (mesh.Vertices, mesh.Triangles, mesh.Areas) = (corners, [0, 2, 1, 0, 3, 2], [area, area]);
        Ground.Add(mesh, position);
    }

    private void Near(Vector3[] expected)
    {
        // The count is checked first, so a surplus corner fails too. The tolerance of 0.002 leaves
        // room for the pieces shifted by 0.0004.
        Assert.True(path.Corners.Count == expected.Length, string.Join(' ', path.Corners));
        for (var i = 0; i < expected.Length; i++) Assert.True(Vector3.Distance(expected[i], path.Corners[i]) < 2e-3, string.Join(' ', path.Corners));
    }

    /// <summary>Over all corners of the cells that see each other.</summary>
    private static float ShortestWalk(bool[,] isBlocked, Vector2 start, Vector2 end)
    {
        var size = isBlocked.GetLength(0);
        // Index i becomes column and row: with size 9, i = 23 is the corner (3, 2). The set
        // removes the end's double when it falls on a corner.
        var walked = Enumerable.Range(0, (size + 1) * (size + 1)).Select(i => new Vector2(i % (size + 1), i / (size + 1)))
            .Append(end).ToHashSet().ToDictionary(p => p, _ => float.PositiveInfinity);
        walked[start] = 0;
        while (true)
        {
            // Takes the nearest point still open, whose length can no longer shrink. The end stays
            // in the dictionary until it is returned, so there is always one to take.
            var (here, length) = walked.MinBy(p => p.Value);
            if (here == end || length == float.PositiveInfinity) return length;
            walked.Remove(here);
            // The cheap comparison of lengths comes before Sees, which samples the whole line.
            foreach (var next in walked.Keys.ToArray())
                if (length + Vector2.Distance(here, next) < walked[next] && Sees(here, next)) walked[next] = length + Vector2.Distance(here, next);
        }

        bool Sees(Vector2 a, Vector2 b)
        {
            // Samples 64 points per unit of length and leaves out both ends; a line of length 1 is
            // checked at 65 points.
            var steps = (int)(Vector2.Distance(a, b) * 64) + 2;
            return Enumerable.Range(1, steps - 1).All(i => IsFree(Vector2.Lerp(a, b, (float)i / steps)));
        }

        // Walking along a block is allowed.
        bool IsFree(Vector2 at) => IsFreeCell(at, -1, -1) || IsFreeCell(at, -1, 1) || IsFreeCell(at, 1, -1) || IsFreeCell(at, 1, 1);

        bool IsFreeCell(Vector2 at, int sideX, int sideZ)
        {
            // Moves the point slightly to one side, so that one on a border counts as part of the
            // cell there. At x = 4, side -1 gives 3.9999 and so cell 3.
            var (x, z) = ((int)MathF.Floor(at.X + sideX * 1e-4f), (int)MathF.Floor(at.Y + sideZ * 1e-4f));
            // Beyond the grid counts as blocked, so a walk may follow the outer edge but not leave
            // it.
            return x >= 0 && z >= 0 && x < size && z < size && !isBlocked[x, z];
        }
    }
}
