/*
 * Turns the numbers that a scene's animation writes into the BehaviourID fields into states played
 * on a loaded character. Binding characters are loaded and freed by the base class, while the
 * other types are requested from CinemaSystem by Command and handed back to it. Once a character
 * arrives, its animator or clip player is looked up, and each update then applies speed changes
 * and starts a state on each layer whose number changed.
 */
namespace Game.Story.Cinema;

/// <summary>A character of a cut-scene. The scene's animation says by numbers what it does, on up to five layers.</summary>
public sealed class CinemaCharacter : CinemaObject
{
    private const int LayerCount = 5, Nothing = -1;

    public CinemaCharacterType Type;

    /// <summary>What the host is asked for.</summary>
    public string Command = "";
    public float Speed = 1;

    public float BehaviourID = Nothing;
    public float BehaviourID1 = Nothing;
    public float BehaviourID2 = Nothing;
    public float BehaviourID3 = Nothing;
    public float BehaviourID4 = Nothing;
    public bool UseCrossFade;
    public bool UseCrossFade1;
    public bool UseCrossFade2;
    public bool UseCrossFade3;
    public bool UseCrossFade4;
    public float CrossFadeDuration;
    public float CrossFadeDuration1;
    public float CrossFadeDuration2;
    public float CrossFadeDuration3;
    public float CrossFadeDuration4;

    /// <summary>The names of the states by their numbers.</summary>
    public string[] stateSets = [];
    public string[] stateSets1 = [];
    public string[] stateSets2 = [];
    public string[] stateSets3 = [];
    public string[] stateSets4 = [];

    /// <summary>
    /// The number last acted on in each layer. The fields keep their value over many frames, and
    /// without this the state would be started again on each of them.
    /// </summary>
    private readonly float[] shown = new float[LayerCount];
    private Animator? m_animator;
    private ClipPlayer? m_animation;
    private float m_speed_cache;
    /// <summary>
    /// Set when the host supplies nothing. IsReady is then true while IsLoaded stays false, so the
    /// clip plays now and asks again the next time it begins.
    /// </summary>
    private bool isRefused;

    public bool isDynamicCharacter => Type == CinemaCharacterType.Dynamic;

    /// <summary>A scene goes on without a character that nobody supplies.</summary>
    internal override bool IsReady => IsLoaded || isRefused;

    public override void LoadAsset()
    {
        if (Type == CinemaCharacterType.Binding)
        {
            base.LoadAsset();
            return;
        }
        var supplied = CinemaSystem.LoadDynamicCharacter(Command);
        isRefused = supplied == null;
        if (supplied == null) return;
        IsLoaded = true;
        // Unlike a template instance, a supplied character is not put below this node; the base
        // update only copies position and rotation to it.
        Lead(supplied);
    }

    public override void UnloadAsset()
    {
        if (Type == CinemaCharacterType.Binding)
        {
            base.UnloadAsset();
            return;
        }
        // The host supplied this node, so it goes back to the host and not to the template loader.
        if (m_loaded != null) CinemaSystem.UnloadDynamicCharacter(m_loaded);
        m_loaded = null;
        IsLoaded = false;
    }

    public override void onLoadAssetDone()
    {
        Array.Clear(shown);
        m_animator = m_loaded!.Get<Animator>(Reach.AllBelow);
        // The clip player is only a fallback: with an animator present it stays null, and the
        // later branches rely on just one of the two being set.
        m_animation = m_animator == null ? m_loaded.Get<ClipPlayer>(Reach.AllBelow) : null;
        ApplySpeed();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (m_loaded == null || m_animator == null && m_animation == null) return;
        if (Speed != m_speed_cache) ApplySpeed();
        // A clip player has no layers, so only the first set of fields counts for it.
        for (var layer = 0; layer < (m_animator == null ? 1 : LayerCount); layer++) Act(layer);
    }

    private void ApplySpeed()
    {
        m_speed_cache = Speed;
        if (m_animator != null) m_animator.Speed = Speed;
        else if (m_animation != null) updateAnimationSpeed(m_animation, Speed);
    }

    private void Act(int layer)
    {
        var (id, fades, duration, states) = layer switch
        {
            0 => (BehaviourID, UseCrossFade, CrossFadeDuration, stateSets),
            1 => (BehaviourID1, UseCrossFade1, CrossFadeDuration1, stateSets1),
            2 => (BehaviourID2, UseCrossFade2, CrossFadeDuration2, stateSets2),
            3 => (BehaviourID3, UseCrossFade3, CrossFadeDuration3, stateSets3),
            _ => (BehaviourID4, UseCrossFade4, CrossFadeDuration4, stateSets4),
        };
        if (id == Nothing || id == shown[layer] || states.Length == 0) return;
        // Noted before the lookup, so a number without a state is tried once and not on every
        // frame.
        shown[layer] = id;
        // Dynamic characters use the shared names, others their own list. The fraction is cut off,
        // so 2.7 picks index 2; the unsigned comparison rejects negative numbers and those past
        // the end in one test.
        var state = isDynamicCharacter ? CinemaSystem.BehaviorIDToGlobalBehaviorName(id) : (uint)(int)id < (uint)states.Length ? states[(int)id] : null;
        if (state is null) return;
        if (m_animator != null && fades) m_animator.CrossFade(state, duration, layer);
        else if (m_animator != null) m_animator.Play(state, layer);
        else if (fades) m_animation!.CrossFade(state, duration);
        else m_animation!.Play(state);
    }
}
