/*
 * Leads a target along a row of points in three timed phases. PlayStep puts the target on the
 * start and waits ReadyTime, then moves it for MoveTime; Arrive waits WaitTime and runs
 * TotalEndCall. OnReadyAction, OnMoveAction and OnWaitAction each run as their phase begins, so
 * they are set before PlayStep. PlayStep, Reverse and DrawLine read PathPointList, which AynsPoint
 * fills from StartPoint and the nodes below PathPoint.
 */
using Engine.Navigation;

namespace Game.Story.Paths;

/// <summary>One step of a way that scripts lead somebody: make ready, move through points, wait.</summary>
public sealed class DoDynamicPath : Component
{
    private const int FirstArea = 1;

    public float ReadyTime;
    public float MoveTime;
    public float WaitTime;
    public Transform? StartPoint;

    /// <summary>Holds the other points.</summary>
    public Transform? PathPoint;

    /// <summary>The start and the others, in their order.</summary>
    public List<Transform> PathPointList = [];
    public Curve? PathCurve;
    public Action? OnReadyAction;
    public Action? OnMoveAction;
    public Action? OnWaitAction;

    /// <summary>The step before.</summary>
    public DoDynamicPath? LastComponet;
    public bool IsDrawLine;

    private Action? TotalEndCall;
    private Transform? Target;

    /// <summary>Names the points and puts them into their order.</summary>
    public void AynsPoint()
    {
        // The list is emptied before the check, so a step without a start or a point holder ends
        // up with no points.
        PathPointList = [];
        if (StartPoint == null || PathPoint == null) return;
        PathPointList.Add(StartPoint);
        (StartPoint.Name, PathPoint.Name) = ("Start", "PathPoint");
        foreach (var point in PathPoint.Below(includeInactive: true))
        {
            if (point == PathPoint) continue;
            // The start is already in the list, so the first point below is named point_1, the
            // next point_2.
            point.Name = "point_" + PathPointList.Count;
            PathPointList.Add(point);
        }
        IsDrawLine = true;
    }

    public void SetActions(Action? start, Action? play, Action? end) => (OnReadyAction, OnMoveAction, OnWaitAction) = (start, play, end);

    /// <summary>After some steps the target is put onto the ground.</summary>
    public void SetTotalCompleteCallBack(Action? endCall)
    {
        if (Transform.ChildCount != Transform.SiblingIndex + 1)
        {
            TotalEndCall = endCall;
            return;
        }
        TotalEndCall = () =>
        {
            // Target is read when this runs, not when it is set up, so the callback may be given
            // before PlayStep. When no ground is found, the target stays where it is.
            if (Target != null && Ground.Nearest(Target.Position, 1, out var found, FirstArea)) Target.Position = found;
            endCall?.Invoke();
        };
    }

    public void PlayStep(Transform target)
    {
        Target = target;
        if (StartPoint != null) target.Position = StartPoint.Position;
        // The positions are taken now, before the ready time, so points moved during that wait do
        // not change this run.
        var way = PathPointList.Where(static point => point != null).Select(static point => point.Position).ToArray();
        OnReadyAction?.Invoke();
        GameUtility.DelayRun(this, ReadyTime, () =>
        {
            OnMoveAction?.Invoke();
            // The target may have been destroyed during the wait; the step then stops here,
            // without OnWaitAction or TotalEndCall.
            if (target == null) return;
            var move = target.Path(way, MoveTime).OnComplete(Arrive);
            if (PathCurve is { Keys.Count: > 0 } curve) move.Eased(curve);
        });
    }

    /// <summary>The same points, from the last to the first.</summary>
    public void Reverse()
    {
        if (StartPoint == null || PathPoint == null || PathPointList.Count < 2) return;
        // All positions are read before the first is written, as each write would spoil a later
        // read. Points at A, B, C end at C, B, A, while the nodes keep their names and order.
        var places = PathPointList.Select(static point => point.Position).ToArray();
        for (var i = 0; i < places.Length; i++) PathPointList[i].Position = places[^(i + 1)];
        PathPointList = [StartPoint];
        for (var i = 0; i < PathPoint.ChildCount; i++) PathPointList.Add(PathPoint.Child(i));
    }

    /// <summary>The way of the step before once more, from where that ends.</summary>
    public void CopyPath()
    {
        if (LastComponet == null)
        {
            GameConsole.Error("LastComponet == null,无法复制", this);
            return;
        }
        if (StartPoint == null || PathPoint == null || LastComponet is not { StartPoint: { } start, PathPoint: { } points } last) return;
        // The step before must have its PathPointList filled, because its last entry becomes this
        // start.
        StartPoint.Position = last.PathPointList[^1].Position;
        // Keeps the distance between holder and start: with the old start at x 2, its holder at 5
        // and the new start at 10, the holder goes to 13.
        PathPoint.LocalPosition = StartPoint.LocalPosition + points.LocalPosition - start.LocalPosition;
        // Stops at the shorter of the two; no points are created, and surplus ones keep their
        // places.
        for (var i = 0; i < points.ChildCount && i < PathPoint.ChildCount; i++) PathPoint.Child(i).LocalPosition = points.Child(i).LocalPosition;
    }

    /// <summary>For this frame.</summary>
    public void DrawLine()
    {
        if (!IsDrawLine || StartPoint == null || PathPoint == null) return;
        for (var i = 1; i < PathPointList.Count; i++) Draw.Line(PathPointList[i - 1].Position, PathPointList[i].Position, new(0, 0, 1));
    }

    private void Arrive()
    {
        OnWaitAction?.Invoke();
        GameUtility.DelayRun(this, WaitTime, () => TotalEndCall?.Invoke());
    }
}
