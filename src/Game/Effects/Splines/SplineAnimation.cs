/*
 * Each frame Step first waits out the stop a key asked for, then Move advances along the spline,
 * CheckKeys looks for keys that were reached, and Place writes the transform. Two measures run
 * side by side: _T is the spline parameter that places the node, while Progress is the share of
 * the lap by time, which keys are compared with. Play starts a run only when there is a spline,
 * given or stored. Stop ends it, by hand or from Step, and calls the end callback.
 */
namespace FrameWork.module;

/// <summary>Moves its node along a <see cref="Spline"/>, at a speed or in a time, with stops at keys.</summary>
public sealed partial class SplineAnimation : Component
{
    private const float ShortestTime = 0.01f;

    [Stored] private Spline? _spline;
    [Stored] private bool _reverse = true;
    [Stored] private float _velocity = 1;
    [Stored] private bool _ApplyLineDirection;
    [Stored] private bool _lockUPDirection;
    [Stored] private SplineWalkerMode _mode;
    [Stored] private Curve? _easeCurve;
    [Stored] private bool _isTimeAnimation;
    [Stored] private float _animationTime;
    [Stored] private float _runAnimTime;
    [Stored] private Vector3 _offsetPos;

    private Action<Node>? _OnPlayEnd;
    /// <summary>
    /// _delayTime is what is left of a key's stop, in seconds; CheckKeys sets it and Step counts it
    /// down.
    /// </summary>
    private float _delayTime, _T;
    private bool isLapOver;

    public Spline? spline => _spline;

    /// <summary>Units a second.</summary>
    public float velocity { get => _velocity; set => _velocity = value; }

    /// <summary>The node faces along the way.</summary>
    public bool ApplyLineDirection { get => _ApplyLineDirection; set => _ApplyLineDirection = value; }

    /// <summary>It turns about the vertical only.</summary>
    public bool lockUPDirection { get => _lockUPDirection; set => _lockUPDirection = value; }
    public SplineWalkerMode mode { get => _mode; set => _mode = value; }

    /// <summary>The share of the speed at each place.</summary>
    public Curve? easeCurve { get => _easeCurve; set => _easeCurve = value; }

    /// <summary><see cref="animationTime"/> decides the speed.</summary>
    public bool isTimeAnimation { get => _isTimeAnimation; set => _isTimeAnimation = value; }
    public float animationTime { get => _animationTime; set => _animationTime = value; }

    /// <summary>Above 0: the run ends after so many seconds.</summary>
    public float runAnimTime { get => _runAnimTime; set => _runAnimTime = value; }
    public bool isPlaying { get; private set; }
    public bool isPause { get; private set; }

    /// <summary>By time, which the keys go by; of the present lap.</summary>
    public float Progress { get; private set; }
    /// <summary>
    /// Starts again with each lap or turn, and leaves out frames in which the node did not advance.
    /// </summary>
    public float usedTime { get; private set; }
    /// <summary>
    /// Runs on over laps and turns, but not during a key's stop, so stops do not use up
    /// runAnimTime.
    /// </summary>
    public float totalTime { get; private set; }

    public void Play(Spline spline, SplineWalkerMode mode, Vector3 offsetPos, bool reverse, bool applyLineDrrection, bool lockUpDirection,
        float value = 0, bool valueIsTime = false, Action<Node>? OnPlayEnd = null, float runAnimTime = 0, Curve? EaseCure = null)
    {
        (_spline, _mode, _offsetPos, _reverse, _ApplyLineDirection, _lockUPDirection) = (spline, mode, offsetPos, reverse, applyLineDrrection, lockUpDirection);
        Play(value, valueIsTime, OnPlayEnd, runAnimTime, EaseCure);
    }

    /// <summary><paramref name="value"/> is a speed or a time; 0 keeps what was set before.</summary>
    public void Play(float value = 0, bool valueIsTime = false, Action<Node>? OnPlayEnd = null, float runAnimTime = 0, Curve? EaseCure = null)
    {
        if (value > 0 && valueIsTime) (_isTimeAnimation, _animationTime) = (true, value);
        else if (value > 0) _velocity = value;
        (_runAnimTime, _OnPlayEnd) = (runAnimTime, OnPlayEnd);
        // A curve that is left out keeps the former one, but the run time and the callback above
        // are overwritten even by their defaults, 0 and null.
        _easeCurve = EaseCure ?? _easeCurve;
        if (_spline == null) return;
        // A reverse run sets out from the far end.
        _T = Progress = _reverse ? 1 : 0;
        isPlaying = true;
    }

    public void Stop()
    {
        isPlaying = false;
        _keyIndex = -1;
        _T = Progress = usedTime = totalTime = 0;
        // The callback is taken out of its field before it is called, so a Play from inside it can
        // set a new one that stays.
        var call = _OnPlayEnd;
        _OnPlayEnd = null;
        call?.Invoke(Node);
    }

    public void Pause() => isPause = true;
    public void Continue() => isPause = false;

    /// <summary>A single step while it is paused.</summary>
    public void runAnimationOneFrame()
    {
        // Only while paused, as OnUpdate already steps a run that is not.
        if (isPause && isPlaying && _spline != null) Step(_spline);
    }

    protected override void OnStart()
    {
        // The pattern catches both a null curve and one without keys.
        if (_easeCurve is not { Keys.Count: > 0 }) _easeCurve = Curve.Linear(0, 1, 1, 1);
    }

    protected override void OnUpdate()
    {
        if (isPlaying && !isPause && _spline != null) Step(_spline);
    }

    /// <summary>
    /// The end callback is dropped here without being called.
    /// </summary>
    protected override void OnDestroy()
    {
        (_spline, _easeCurve, _OnPlayEnd) = (null, null, null);
        ClearKey();
    }

    private void Step(Spline way)
    {
        // The frame that uses up the delay still does not move. With 0.05 left and frames of 0.02,
        // three frames are held and the fourth moves.
        if (_delayTime > 0)
        {
            _delayTime -= Clock.Delta;
            return;
        }
        totalTime += Clock.Delta;
        if (_isTimeAnimation)
        {
            // Keeps the division below away from zero.
            if (_animationTime <= 0) _animationTime = ShortestTime;
            // Worked out anew in each step, so a changed time counts at once and overwrites the
            // set velocity: a length of 10 in 4 seconds gives 2.5.
            _velocity = way.length / _animationTime;
        }
        Move(way);
        CheckKeys();
        // Only after CheckKeys, which needs the finished lap's end value and key index to find its
        // last keys.
        if (isLapOver) (_keyIndex, usedTime, Progress) = (-1, 0, _reverse ? 1 : 0);
        Place(way);
        // Once ends by the place on the spline, while the time limit ends a run in any mode. Stop
        // comes after Place, so the node stays at its last place although _T is set to 0.
        if (_mode == SplineWalkerMode.Once && (_reverse ? _T <= 0 : _T >= 1) || _runAnimTime > 0 && totalTime >= _runAnimTime) Stop();
    }

    private void Move(Spline way)
    {
        var before = _T;
        // The ease curve is read at the place before the move and scales the speed; without a
        // curve the factor is 1.
        _T = way.GetProgressAtSpeedByTime(_T, (_easeCurve?.Evaluate(_T) ?? 1) * _velocity, _reverse ? -1 : 1);
        var isOver = _reverse ? _T <= 0 : _T >= 1;
        isLapOver = isOver && _mode == SplineWalkerMode.Loop;
        // What goes beyond the end is carried into the next lap: 1.03 becomes 0.03, and in reverse
        // -0.03 becomes 0.97.
        if (isLapOver)
        {
            // the last keys of the lap still count
            (_T, Progress) = _reverse ? (_T + 1, 0) : (_T - 1, 1);
            return;
        }
        if (isOver && _mode != SplineWalkerMode.Once)
        {
            // The end value of this way is also the start value of the way back, so Progress needs
            // no reset after the turn.
            Progress = _reverse ? 0 : 1;
            // Must come before _reverse is flipped, because CheckKeys searches by it. _keyIndex is
            // kept, and the way back searches below it.
            CheckKeys(); // those that are left of this way, before it leads back
            // Mirrors the overshoot at the end: 1.03 becomes 0.97, and in reverse -0.03 becomes
            // 0.03.
            _T = _reverse ? -_T : 2 - _T;
            (_reverse, usedTime) = (!_reverse, 0);
            return;
        }
        // Without an advance, as with an ease value of 0, no time is added and the keys wait too.
        if (_reverse ? _T >= before : _T <= before) return;
        usedTime += Clock.Delta;
        // Leaves the ease curve out, so it can differ from _T. At speed 2 on a length of 10, one
        // second gives 0.2, or a Progress of 0.8 in reverse.
        var done = usedTime * _velocity / way.length;
        Progress = _reverse ? 1 - done : done;
    }

    private void Place(Spline way)
    {
        var offset = _offsetPos;
        if (_ApplyLineDirection)
        {
            var angles = Transform.Euler;
            var direction = way.GetDirection(_T);
            // Turned round in reverse, so that the node faces where it is going.
            var look = Rotations.Look(_reverse ? -direction : direction, Vector3.UnitY);
            // Takes only Y from the look and keeps the node's own X and Z.
            if (_lockUPDirection) Transform.Euler = angles with { Y = Rotations.ToEuler(look).Y };
            else Transform.Rotation = look;
            // The offset turns with the full look, even when the node turns about the vertical
            // only. Without ApplyLineDirection it stays in world axes.
            offset = Vector3.Transform(_offsetPos, look);
        }
        Transform.Position = way.GetPoint(_T) + offset;
    }
}
