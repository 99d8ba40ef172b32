namespace Engine.Navigation;

/// <summary>
/// Finds the shortest walk over the triangles. It spreads what can be seen from the start over the edges, turns only at corners of
/// the ground, and always goes on with the view that can give the shortest walk.
/// </summary>
internal sealed class PathSearch
{
    private const float Tolerance = 1e-4f;

    private readonly PriorityQueue<View, float> open = new();
    private readonly Dictionary<Vector3, float> turned = [];
    private readonly Queue<Triangle> reached = new();
    private Triangle last = null!;
    private Vector3 end;
    private int areas, search;

    public bool Run(Triangle first, Vector3 start, Triangle lastTriangle, Vector3 endPlace, int mask, NavPath path)
    {
        (last, end, areas) = (lastTriangle, endPlace, mask);
        if (!IsConnected(first)) return false;
        open.Clear();
        turned.Clear();

        var from = new Turning(start, 0, null);
        if (ReferenceEquals(first, last)) return Write(from, path);
        for (var edge = 0; edge < 3; edge++) Open(from, first, edge, first[edge + 1], first[edge]);
        while (open.TryDequeue(out var view, out _))
        {
            if (view.Edge < 0) return Write(view.From, path);
            if (ReferenceEquals(view.Into, last)) Arrive(view);
            else Spread(view);
        }
        return false;
    }

    private bool Write(Turning at, NavPath path)
    {
        WriteTurns(at, path);
        path.Add(end);
        return true;
    }

    private static void WriteTurns(Turning at, NavPath path)
    {
        if (at.Before is not null) WriteTurns(at.Before, path);
        path.Add(at.Place);
    }

    private bool IsConnected(Triangle first)
    {
        search++;
        reached.Clear();
        reached.Enqueue(first);
        first.Search = search;
        while (reached.TryDequeue(out var at))
        {
            if (ReferenceEquals(at, last)) return true;
            foreach (var next in at.Neighbours)
            {
                if (next is null || next.Search == search || (next.Mask & areas) == 0) continue;
                next.Search = search;
                reached.Enqueue(next);
            }
        }
        return false;
    }

    /// <summary>Looks out of a triangle over a part of one of its edges.</summary>
    private void Open(Turning from, Triangle triangle, int edge, Vector3 left, Vector3 right)
    {
        if (left == right || triangle.Neighbours[edge] is not { } next || (next.Mask & areas) == 0) return;
        open.Enqueue(new(from, next, Array.IndexOf(next.Neighbours, triangle), left, right), from.Walked + AtLeast(from.Place, left, right));
    }

    /// <summary>The walk from here to the end over the edge cannot be shorter.</summary>
    private float AtLeast(Vector3 from, Vector3 left, Vector3 right)
    {
        var goal = Flat.Turn(left, right, from) * Flat.Turn(left, right, end) > 0 ? Flat.Mirror(end, left, right) : end;
        if (Flat.Turn(from, right, goal) < 0) return Flat.Distance(from, right) + Flat.Distance(right, goal);
        if (Flat.Turn(from, left, goal) > 0) return Flat.Distance(from, left) + Flat.Distance(left, goal);
        return Flat.Distance(from, goal);
    }

    /// <summary>The end lies in this triangle: straight ahead, or behind a corner.</summary>
    private void Arrive(View view)
    {
        var from = view.From;
        if (Flat.Turn(from.Place, view.Right, end) < -Tolerance) from = TurnAt(view, view.Right, view.Edge + 1);
        else if (Flat.Turn(from.Place, view.Left, end) > Tolerance) from = TurnAt(view, view.Left, view.Edge);
        if (from is not null) open.Enqueue(view with { From = from, Edge = -1 }, from.Walked + Flat.Distance(from.Place, end));
    }

    /// <summary>Passes the view on to the two other edges: what is seen straight on, and what lies round the corners at its sides.</summary>
    private void Spread(View view)
    {
        var (from, triangle, edge) = (view.From, view.Into, view.Edge);
        var (leftEnd, rightEnd, tip) = (triangle[edge], triangle[edge + 1], triangle[edge + 2]);
        int rightEdge = (edge + 1) % 3, leftEdge = (edge + 2) % 3;

        if (LooksAlong(view, out var corner))
        {
            if (corner is null) return;
            Open(corner, triangle, rightEdge, tip, rightEnd);
            Open(corner, triangle, leftEdge, leftEnd, tip);
            return;
        }

        var seesRightEdge = Flat.Turn(from.Place, view.Right, tip) > 0;
        var seesLeftEdge = Flat.Turn(from.Place, view.Left, tip) < 0;
        var right = seesRightEdge ? Flat.Cross(from.Place, view.Right, rightEnd, tip) : Flat.Cross(from.Place, view.Right, tip, leftEnd);
        var left = seesLeftEdge ? Flat.Cross(from.Place, view.Left, tip, leftEnd) : Flat.Cross(from.Place, view.Left, rightEnd, tip);
        if (seesRightEdge) Open(from, triangle, rightEdge, seesLeftEdge ? tip : left, right);
        if (seesLeftEdge) Open(from, triangle, leftEdge, left, seesRightEdge ? tip : right);

        if (TurnAt(view, view.Right, edge + 1) is { } rightCorner)
        {
            Open(rightCorner, triangle, rightEdge, seesRightEdge ? right : tip, rightEnd);
            if (!seesRightEdge) Open(rightCorner, triangle, leftEdge, right, tip);
        }
        if (TurnAt(view, view.Left, edge) is { } leftCorner)
        {
            Open(leftCorner, triangle, leftEdge, leftEnd, seesLeftEdge ? left : tip);
            if (!seesLeftEdge) Open(leftCorner, triangle, rightEdge, tip, left);
        }
    }

    /// <summary>
    /// Seen from a point on the line of the edge: standing on the edge itself the whole triangle lies open, else from its nearer end.
    /// </summary>
    private bool LooksAlong(View view, out Turning? corner)
    {
        corner = view.From;
        var here = view.From.Place;
        var length = Flat.Distance(view.Left, view.Right);
        if (Math.Abs(Flat.Turn(here, view.Right, view.Left)) > Tolerance * length) return false;
        var (toLeft, toRight) = (Flat.Distance(here, view.Left), Flat.Distance(here, view.Right));
        if (toLeft + toRight > length + Tolerance)
            corner = toRight < toLeft ? TurnAt(view, view.Right, view.Edge + 1) : TurnAt(view, view.Left, view.Edge);
        return true;
    }

    /// <summary>Null when the side of the view is no corner of the ground, or was reached on a shorter walk.</summary>
    private Turning? TurnAt(View view, Vector3 side, int corner)
    {
        if (side != view.Into[corner] || !IsOutline(view.Into, corner)) return null;
        var walked = view.From.Walked + Flat.Distance(view.From.Place, side);
        if (turned.TryGetValue(side, out var best) && best < walked - Tolerance) return null;
        turned[side] = walked;
        return side == view.From.Place ? view.From : new(side, walked, view.From);
    }

    /// <summary>Walks round the corner; on open ground that leads back to the first triangle.</summary>
    private bool IsOutline(Triangle first, int corner)
    {
        const int most = 64;
        var number = first.Number(corner);
        var at = first;
        for (var i = 0; i < most; i++)
        {
            if (at.Neighbours[(at.IndexOf(number) + 2) % 3] is not { } next || (next.Mask & areas) == 0) return true;
            if (ReferenceEquals(next, first)) return false;
            at = next;
        }
        return true;
    }
}
