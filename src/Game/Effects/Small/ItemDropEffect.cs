/*
 * Flies its node along a path of three points: the parent's origin, a high point and a landing
 * place. Play runs Init, then GetPath, then starts the tween; the order matters, as GetPath builds
 * on the StartPos that Init notes. PlayEndEffect and PlayTest try the same path with a cloned
 * model.
 */
namespace Game.Effects.Small;

/// <summary>Lets a thing fly out in a bow and come down.</summary>
public sealed class ItemDropEffect : Component
{
    /// <summary>How far away it lands.</summary>
    public float Radius = 3;

    /// <summary>In the world, of the highest point.</summary>
    public float Hight = 3;

    /// <summary>The direction, in degrees.</summary>
    public float Angle = 3;
    public float MoveTime = 3;

    /// <summary>Where the highest point lies on the way.</summary>
    public float MidPercent = 0.5f;
    public float Delay;
    public float EndY;
    public Curve? PathCurve;
    public bool IsDrawLine;
    public Color PathColor = Color.White;
    public Node? TestModel;
    [NotStored] public Node? TestModelLoaded;
    [NotStored] public bool IsTestModel;

    public Vector3 StartPos { get; private set; }
    public Vector3 MidPos { get; private set; }
    public Vector3 EndPos { get; private set; }

    public void Init()
    {
        // Back to the parent's origin first, so a second flight doesn't start where the last one
        // ended.
        Transform.LocalPosition = Vector3.Zero;
        StartPos = Transform.Position;
    }

    public void GetPath()
    {
        // 360 - Angle turns against the sense of Angle: 90 becomes 270, the same as -90.
        var way = Vector3.Transform(Transform.Right, Rotations.FromEuler(0, 360 - Angle, 0)) * Radius;
        var end = Transform.PointToWorld(way);
        EndPos = end with { Y = EndY };
        // MidPercent places only X and Z, as Y is replaced by Hight: from X 0 to X 3 with 0.5 the
        // high point lies at X 1.5.
        MidPos = (StartPos + (end - StartPos) * MidPercent) with { Y = Hight };
    }

    public void Play(float dalay, Action? OnPlayAction, Action? OnCompleteAction)
    {
        Delay = dalay;
        Init();
        GetPath();
        var flight = Transform.Path([StartPos, MidPos, EndPos], MoveTime).Delayed(dalay).OnPlay(OnPlayAction).OnComplete(OnCompleteAction);
        // A curve without keys is passed over, which leaves the tween its own easing.
        if (PathCurve is { Keys.Count: > 0 } curve) flight.Eased(curve);
    }

    public void LoadTestModel()
    {
        // IsTestModel keeps repeated tests from cloning a second model.
        if (IsTestModel || TestModel == null) return;
        TestModelLoaded = TestModel.Clone(Transform);
        TestModelLoaded.Transform.LocalPosition = Vector3.Zero;
        IsTestModel = true;
    }

    public void PlayEndEffect()
    {
        LoadTestModel();
        Init();
        GetPath();
        if (TestModelLoaded != null) TestModelLoaded.Transform.Position = EndPos;
    }

    public void PlayTest()
    {
        LoadTestModel();
        Transform.Position = StartPos;
        Play(0, null, null);
    }

    public void DeleteLoadTestModel()
    {
        if (Transform.ChildCount > 0) Transform.Child(0).Node.Destroy();
        (TestModelLoaded, IsTestModel) = (null, false);
    }
}
