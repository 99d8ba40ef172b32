namespace Engine.Animation;

/// <summary>Moves the tree below its node as a controller's states say.</summary>
public sealed partial class Animator : Component
{
    private readonly List<ClipEvent> due = [];
    private readonly LayerPlay loose = new();
    private LayerPlay[] layers = [];
    private int[] parameters = [];
    private AnimationController? controller;
    private Renderer[] renderers = [];
    private Rig? rig;
    private bool hasShown;

    /// <summary>The default states play from the moment it is set.</summary>
    [Stored]
    public AnimationController? Controller
    {
        get => controller;
        set
        {
            controller = value;
            rig = null;
            Reset();
        }
    }

    /// <summary>Below 0 counts as 0.</summary>
    [Stored] public float Speed { get; set; } = 1;
    [Stored] public AnimatorCulling Culling { get; set; }

    /// <summary>Otherwise the node's deactivation leads back to the default states.</summary>
    [Stored] public bool KeepStateWhenInactive { get; set; }

    public int GetParameter(string name) => FindParameter(name) is var place and >= 0 ? parameters[place] : 0;

    public void SetParameter(string name, int value)
    {
        if (FindParameter(name) is var place and >= 0) parameters[place] = value;
    }

    /// <summary>
    /// Switches at once. Layer -1 is the first that has the state. <paramref name="time"/> counts clip lengths; without
    /// one a state that already runs goes on.
    /// </summary>
    public void Play(StateName state, int layer = -1, float time = float.NegativeInfinity)
    {
        if (Find(state, ref layer) is not { } found) return;
        var play = layers[layer];
        var hasTime = float.IsFinite(time);
        if (!hasTime && ReferenceEquals(play.Target, found)) return;
        var left = play.Current;
        play.Play(found, hasTime ? time : 0);
        if (!ReferenceEquals(left, found)) TellLeft(left, layer);
    }

    /// <summary><paramref name="duration"/> is a share of the current state's length.</summary>
    public void CrossFade(StateName state, float duration, int layer = -1, float time = float.NegativeInfinity)
    {
        if (Find(state, ref layer) is not { } found) return;
        var play = layers[layer];
        Fade(layer, found, duration * play.CurrentInfo.Length, float.IsFinite(time) ? time : 0);
    }

    /// <summary>All zero where a layer shows nothing.</summary>
    public StateInfo GetCurrent(int layer) => (uint)layer < (uint)layers.Length ? layers[layer].CurrentInfo : default;

    /// <summary>What the layer is fading to.</summary>
    public StateInfo GetNext(int layer) => (uint)layer < (uint)layers.Length ? layers[layer].NextInfo : default;

    /// <summary>Plays a clip over the controller's states, which go on below it; null ends it.</summary>
    public void PlayClip(AnimationClip? clip) => loose.Play(clip == null ? null : new ClipState { Name = clip.Name, Clip = clip });

    protected override void OnEnable()
    {
        AnimationLoop.Animators.Join(this);
        AnimationLoop.Newcomers.Join(this);
        hasShown = false;
    }

    protected override void OnDisable()
    {
        AnimationLoop.Animators.Leave(this);
        if (!KeepStateWhenInactive && !Node.ActiveInScene) Reset();
    }

    private void Reset()
    {
        var stored = controller == null ? [] : controller.Layers;
        if (layers.Length != stored.Length) layers = [.. stored.Select(_ => new LayerPlay())];
        for (var i = 0; i < layers.Length; i++) layers[i].Play(Array.Find(stored[i].States, state => state.Name == stored[i].DefaultState));
        parameters = controller == null ? [] : Array.ConvertAll(controller.Parameters, parameter => parameter.Value);
    }

    private int FindParameter(string name)
    {
        if (controller == null) return -1;
        var known = controller.Parameters;
        for (var i = 0; i < known.Length; i++)
            if (known[i].Name == name) return i;
        return -1;
    }

    private ControllerState? Find(StateName name, ref int layer)
    {
        if (controller == null || name.Hash == 0) return null;
        int first = Math.Max(layer, 0), last = layer < 0 ? layers.Length - 1 : Math.Min(layer, layers.Length - 1);
        for (layer = first; layer <= last; layer++)
            foreach (var state in controller.Layers[layer].States)
                if (((StateName)state.Name).Hash == name.Hash) return state;
        return null;
    }
}
