/*
 * Carries an animator through a step: transitions are followed, layers move on, their poses are
 * mixed into the rig and written to the nodes, and clip events are called last. Step does this
 * with the frame's time, while ShowFirst only writes a pose if none was shown since the animator
 * was enabled. Events gather in the shared list due while the layers advance and wait there until
 * the pose is in place, so the called methods find the nodes already moved.
 */
namespace Engine.Animation;

public sealed partial class Animator
{
    /// <summary>One step now, also while disabled; 0 shows what was asked for.</summary>
    public void Advance(float seconds)
    {
        var passed = Math.Max(seconds, 0) * (double)Math.Max(Speed, 0);
        for (var i = 0; i < layers.Length; i++)
        {
            // A layer in the middle of a fade takes no further transition until the fade is over.
            if (!layers[i].IsFading) FollowTransitions(i);
            var before = layers[i].Current;
            if (layers[i].Advance(passed, due)) TellLeft(before, i);
        }
        loose.Advance(passed, due);
        Show();
        CallEvents();
    }

    /// <summary>A sequence lies over everything else.</summary>
    internal IPose? Over { get; set; }

    internal void Step() => Advance(Clock.Delta);

    internal void ShowFirst()
    {
        if (Running && !hasShown) Show();
    }

    private void Show()
    {
        // Built at the first showing and again after the controller was set. The renderers are
        // collected only here, so one added below later does not count for culling.
        if (rig == null)
        {
            rig = new Rig(Node);
            renderers = Node.GetAll<Renderer>(Reach.AllBelow);
        }
        rig.Begin();
        for (var i = 0; i < layers.Length; i++) layers[i].MixInto(rig, Math.Clamp(controller!.Layers[i].Weight, 0, 1));
        loose.MixInto(rig, 1);
        Over?.MixInto(rig);
        // The first pose is written even when nothing is seen, so the tree does not stay in its
        // stored placement.
        rig.Write(!hasShown || Culling == AnimatorCulling.Always || IsSeen());
        hasShown = true;
    }

    private bool IsSeen()
    {
        foreach (var renderer in renderers)
            if (renderer.IsVisible) return true;
        // A tree without renderers counts as seen; otherwise culling would keep it still for good.
        return renderers.Length == 0;
    }

    private void FollowTransitions(int layer)
    {
        var play = layers[layer];
        var stored = controller!.Layers[layer];
        foreach (var transition in stored.Transitions)
        {
            // An empty From fits any current state, and a transition to the state already playing
            // is passed over.
            if (transition.To == play.Current?.Name || transition.From != "" && transition.From != play.Current?.Name) continue;
            // A negative ExitTime means no waiting. With 0.9 and a current time of 0.5 the
            // transition is passed over, whatever its conditions say.
            if (transition.ExitTime >= 0 && play.CurrentInfo.Time < transition.ExitTime || !Holds(transition.Conditions)) continue;
            StateName name = transition.To;
            var at = layer;
            if (Find(name, ref at) is not { } to) continue;
            Fade(layer, to, transition.Seconds, 0);
            return;
        }
    }

    private bool Holds(ControllerCondition[] conditions)
    {
        // The first comparison gives true or false and is then held against the wanted outcome. A
        // parameter of 2 against a value of 2 holds for Equals and fails for any other comparison,
        // which thus means "not equal". Without conditions the answer is true.
        foreach (var condition in conditions)
            if (GetParameter(condition.Parameter) == condition.Value != (condition.Comparison == Comparison.Equals)) return false;
        return true;
    }

    private void Fade(int layer, ClipState state, double seconds, float start)
    {
        var play = layers[layer];
        var before = play.Current;
        play.Fade(state, seconds, start);
        if (!ReferenceEquals(before, play.Current)) TellLeft(before, layer);
    }

    private void TellLeft(ClipState? state, int layer)
    {
        if (state is ControllerState { Listener: IStateListener listener } && !EngineObject.IsNull(listener)) listener.StateLeft(this, layer);
    }

    /// <summary>An event may end the animator or ask it for another step.</summary>
    private void CallEvents()
    {
        if (due.Count == 0) return;
        // Copying and emptying due before the first call lets an event method call Advance, which
        // fills and empties due itself, without disturbing this loop or calling a mark twice.
        var calls = Lists<ClipEvent>.Take();
        calls.AddRange(due);
        due.Clear();
        foreach (var mark in calls)
        {
            if (IsGone) break;
            EventCalls.Call(Node, mark);
        }
        Lists<ClipEvent>.Return(calls);
    }
}
