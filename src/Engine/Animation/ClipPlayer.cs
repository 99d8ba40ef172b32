/*
 * Plays the clips of its States through a single LayerPlay and writes the pose to the tree below
 * its node. While enabled it is in the running sets of AnimationLoop, which call Step, and
 * ShowFirst for a player enabled after that step. Play, CrossFade and Stop only change what plays;
 * the nodes move at the next showing.
 */
namespace Engine.Animation;

/// <summary>Plays clips by name, without a controller.</summary>
public sealed class ClipPlayer : Component
{
    private readonly List<ClipEvent> due = [];
    private readonly LayerPlay play = new();
    private Rig? rig;
    private bool hasShown;

    /// <summary>Their speeds may be changed while they play.</summary>
    [Stored] public ClipState[] States { get; set; } = [];

    /// <summary>The first state starts whenever the node is activated.</summary>
    [Stored] public bool PlayOnEnable { get; set; } = true;

    public bool Play(string name)
    {
        if (Find(name) is not { } state) return false;
        play.Play(state);
        return true;
    }

    public void CrossFade(string name, float seconds)
    {
        if (Find(name) is { } state) play.Fade(state, seconds);
    }

    /// <summary>The tree keeps its pose.</summary>
    public void Stop() => play.Play(null);

    /// <summary>During a cross-fade both states play.</summary>
    public bool IsPlaying(string name) => !play.IsOver && (play.Current?.Name == name || play.Next?.Name == name);

    internal void Step()
    {
        // With nothing playing the rig is not written, which is how the tree keeps its pose after
        // Stop.
        if (play.Current == null) return;
        play.Advance(Clock.Delta, due);
        Show();
        // A called method may end this component, so IsGone is asked before each call and the
        // remaining events are dropped.
        for (var i = 0; i < due.Count && !IsGone; i++) EventCalls.Call(Node, due[i]);
        due.Clear();
    }

    internal void ShowFirst()
    {
        if (Running && !hasShown) Show();
    }

    protected override void OnEnable()
    {
        AnimationLoop.Players.Join(this);
        AnimationLoop.Newcomers.Join(this);
        // Each activation has to show a pose anew; ShowFirst does it if no Step came before.
        hasShown = false;
        if (PlayOnEnable && States.Length > 0) play.Play(States[0]);
    }

    /// <summary>
    /// What plays is not reset, so without PlayOnEnable it goes on from the same place when enabled
    /// again.
    /// </summary>
    protected override void OnDisable() => AnimationLoop.Players.Leave(this);

    private void Show()
    {
        rig ??= new Rig(Node);
        rig.Begin();
        play.MixInto(rig, 1);
        rig.Write(true);
        hasShown = true;
    }

    /// <summary>
    /// Of several states with the same name the first is taken; null when none has it.
    /// </summary>
    private ClipState? Find(string name) => Array.Find(States, state => state.Name == name);
}
