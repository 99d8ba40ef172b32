/*
 * Turns a figure's description into a tree of bone nodes and an animator with clips sampled in
 * code. The number in the state parameter picks the clip, and each clip has one transition that
 * waits for its own number.
 */
using ContentBuilder.Clips;
using ContentBuilder.Figures;

namespace Client.Scenes;

/// <summary>The bones of a figure and the animator that moves them. Its number "state" chooses the clip.</summary>
internal static class FigureBody
{
    public const string State = "state";
    private const float Fade = 0.12f;

    public static Transform[] MakeBones(Figure figure, Transform below)
    {
        var bones = new Transform[Figure.BoneNames.Length];
        // A parent must come before its children in BoneNames, because its node is read from the
        // array while the array is still being filled.
        for (int i = 0; i < bones.Length; i++)
        {
            FigureBone? parent = Figure.ParentOf((FigureBone)i);
            bones[i] = new Node(Figure.BoneNames[i], parent is { } above ? bones[(int)above] : below).Transform;
            bones[i].LocalPosition = ClipSampler.LocalRest(figure, (FigureBone)i);
        }
        return bones;
    }

    /// <summary><paramref name="start"/> counts lengths of the clip, so that figures side by side do not breathe as one.</summary>
    public static Animator Animate(Node node, Figure figure, string clip, float start)
    {
        // Transitions are numbered by place in this array but NumberOf counts in
        // FigureClips.Order, so both must agree on the order.
        FigureClip[] clips = FigureClips.For(figure);
        Animator animator = node.Add<Animator>();
        animator.Controller = new AnimationController
        {
            Parameters = [new ControllerParameter { Name = State }],
            Layers =
            [
                new ControllerLayer
                {
                    DefaultState = clip,
                    States = [.. clips.Select(c => new ControllerState { Name = c.Name, Clip = ClipSampler.Sample(figure, c) })],
                    Transitions = [.. clips.Select((c, i) => new ControllerTransition { To = c.Name, Seconds = Fade, Conditions = [new ControllerCondition { Parameter = State, Value = i }] })],
                },
            ],
        };
        // Keeps the parameter in step with the clip started below; otherwise another clip's
        // transition could take over.
        animator.SetParameter(State, NumberOf(clip));
        animator.Play(clip, 0, start);
        return animator;
    }

    /// <summary>
    /// Gives -1 for an unknown clip, which no transition waits for.
    /// </summary>
    public static int NumberOf(string clip) => Array.IndexOf(FigureClips.Order, clip);
}
