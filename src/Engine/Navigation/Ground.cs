using Jitter2.Collision;
using Jitter2.DataStructures;
using Jitter2.LinearMath;

namespace Engine.Navigation;

/// <summary>All ground of the scene. Bit n of a mask of areas stands for area n.</summary>
public static class Ground
{
    /// <summary>How far the ends of a path may lie from the ground.</summary>
    private const float EndReach = 2;

    /// <summary>Corners that lie closer than this are one.</summary>
    private const float Joint = 0.001f;

    /// <summary>Walls and slivers carry nobody.</summary>
    private const float SmallestArea = 1e-7f;

    private static readonly List<Vector3> Corners = [];
    private static readonly Dictionary<(int, int, int), List<int>> Cells = [];

    /// <summary>The edges without a neighbour, by the numbers of their corners.</summary>
    private static readonly Dictionary<(int, int), (Triangle Triangle, int Edge)> OpenEdges = [];
    private static readonly List<Triangle> Found = [];
    private static readonly PathSearch Search = new();
    private static DynamicTree tree = NewTree();

    /// <summary>Joins the mesh to what is there already.</summary>
    public static void Add(NavMesh mesh, Vector3 position)
    {
        for (var i = 0; i + 2 < mesh.Triangles.Length; i += 3)
        {
            int[] numbers = [Corner(i), Corner(i + 1), Corner(i + 2)];
            var corners = Array.ConvertAll(numbers, n => Corners[n]);
            var size = Flat.Turn(corners[0], corners[1], corners[2]);
            if (Math.Abs(size) < SmallestArea) continue;
            if (size < 0)
            {
                (numbers[1], numbers[2]) = (numbers[2], numbers[1]);
                (corners[1], corners[2]) = (corners[2], corners[1]);
            }
            var triangle = new Triangle(numbers, corners, i / 3 < mesh.Areas.Length ? mesh.Areas[i / 3] : 0);
            tree.AddProxy(triangle, false);
            for (var edge = 0; edge < 3; edge++) Connect(triangle, edge);
        }

        int Corner(int index) => Number(mesh.Vertices[mesh.Triangles[index]] + position);
    }

    public static void Clear()
    {
        Corners.Clear();
        Cells.Clear();
        OpenEdges.Clear();
        tree = NewTree();
    }

    /// <summary>
    /// The place straight above or below the point if there is one within the distance, otherwise the closest one.
    /// </summary>
    public static bool Nearest(Vector3 point, float distance, out Vector3 found, int areas = -1) =>
        FindNearest(point, distance, areas, out found) is not null;

    /// <summary>The shortest walk between the places nearest to both ends. False, without corners, when there is none.</summary>
    public static bool FindPath(Vector3 from, Vector3 to, NavPath path, int areas = -1)
    {
        path.Clear();
        return FindNearest(from, EndReach, areas, out var start) is { } first
            && FindNearest(to, EndReach, areas, out var end) is { } last
            && Search.Run(first, start, last, end, areas, path);
    }

    private static Triangle? FindNearest(Vector3 point, float distance, int areas, out Vector3 found)
    {
        found = default;
        Found.Clear();
        var sink = new Sink(Found);
        var reach = new Vector3(Math.Min(distance, 1e9f));
        tree.Query(ref sink, new JBoundingBox(point - reach, point + reach));

        Triangle? best = null;
        var bestDistance = distance;
        foreach (var triangle in Found)
        {
            if ((triangle.Mask & areas) == 0 || !triangle.HeightAt(point, out var height)) continue;
            var away = Math.Abs(height - point.Y);
            if (away > bestDistance) continue;
            (best, bestDistance, found) = (triangle, away, point with { Y = height });
        }
        if (best is not null) return best;
        foreach (var triangle in Found)
        {
            if ((triangle.Mask & areas) == 0) continue;
            var closest = triangle.ClosestTo(point);
            var away = Vector3.Distance(closest, point);
            if (away > bestDistance) continue;
            (best, bestDistance, found) = (triangle, away, closest);
        }
        return best;
    }

    private static void Connect(Triangle triangle, int edge)
    {
        var (a, b) = (triangle.Number(edge), triangle.Number(edge + 1));
        if (!OpenEdges.Remove((b, a), out var other))
        {
            OpenEdges[(a, b)] = (triangle, edge);
            return;
        }
        triangle.Neighbours[edge] = other.Triangle;
        other.Triangle.Neighbours[other.Edge] = triangle;
    }

    /// <summary>The number of the corner that is here already, or of a new one.</summary>
    private static int Number(Vector3 place)
    {
        for (var i = 0; i < 8; i++)
        {
            var near = place + new Vector3((i & 1) == 0 ? -Joint : Joint, (i & 2) == 0 ? -Joint : Joint, (i & 4) == 0 ? -Joint : Joint);
            if (!Cells.TryGetValue(Cell(near), out var here)) continue;
            foreach (var number in here)
                if (Vector3.Distance(Corners[number], place) <= Joint) return number;
        }
        if (!Cells.TryGetValue(Cell(place), out var own)) Cells[Cell(place)] = own = [];
        own.Add(Corners.Count);
        Corners.Add(place);
        return Corners.Count - 1;
    }

    private static (int, int, int) Cell(Vector3 place) => (Whole(place.X), Whole(place.Y), Whole(place.Z));

    private static int Whole(float value) => (int)MathF.Floor(value / (Joint * 4));

    private static DynamicTree NewTree() => new(static (_, _) => false);

    private readonly struct Sink(List<Triangle> found) : ISink<IDynamicTreeProxy>
    {
        public void Add(in IDynamicTreeProxy proxy) => found.Add((Triangle)proxy);
    }
}
