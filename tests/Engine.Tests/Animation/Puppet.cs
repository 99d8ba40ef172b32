/*
 * Builds a small animated figure for tests: a node, a child that its clips move, and an animator
 * whose single layer has three states. The caller gives the transitions, for example those of
 * ByNumber, and steers them through the parameter "state". While frames run, the animator writes
 * the arm's position, which X and Name let a test compare with the state it expects.
 */
namespace Engine.Tests.Animation;

/// <summary>A node with an arm whose x tells which state it is in: 0, 1 or 2.</summary>
internal sealed class Puppet
{
    public Puppet(params ControllerTransition[] transitions)
    {
        Node = new Node("Puppet");
        Arm = new Node("arm", Node.Transform).Transform;
        Animator = Node.Add<Animator>();
        Animator.Controller = new AnimationController
        {
            Parameters = [new ControllerParameter { Name = "state" }],
            Layers = [new ControllerLayer { DefaultState = "s0", States = [State(0), State(1), State(2)], Transitions = transitions }],
        };
    }

    public Node Node { get; }
    public Transform Arm { get; }
    public Animator Animator { get; }
    public float X => Arm.LocalPosition.X;
    /// <summary>
    /// Tries the three names on the current state of the animator. Find gives null when none fits,
    /// which becomes an empty string.
    /// </summary>
    public string Name => Array.Find((string[])["s0", "s1", "s2"], name => Animator.GetCurrent(0).IsNamed(name)) ?? "";

    /// <summary>From any state to that of the number, as figures have them.</summary>
    public static ControllerTransition[] ByNumber(float seconds) => [.. Enumerable.Range(0, 3).Select(i => new ControllerTransition
    {
        To = "s" + i, Seconds = seconds, Conditions = [new ControllerCondition { Parameter = "state", Value = i }],
    })];

    /// <summary>
    /// The track's path must equal the name of the child node, "arm", or the clip moves nothing.
    /// ClipTests names its own child the same for this reason.
    /// </summary>
    public static AnimationClip Clip(float seconds, bool loop, params (float Time, float X)[] keys) => new()
    {
        Name = "clip", Length = seconds, Loop = loop,
        Tracks = [new TransformTrack { Path = "arm", Times = [.. keys.Select(key => key.Time)], Values = [.. keys.Select(key => new Vector4(key.X, 0, 0, 0))] }],
    };

    /// <summary>
    /// One key at time 0 holds x at the state's number for the whole second. State 0 loops, while 1
    /// and 2 come to an end.
    /// </summary>
    private static ControllerState State(int number) => new() { Name = "s" + number, Clip = Clip(1, number == 0, (0, number)) };
}
