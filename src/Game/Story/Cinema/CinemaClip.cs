/*
 * Runs a cut-scene: gathers its parts, has them load, plays the animation and lets the parts go
 * again. Start, and each later enabling, leads to Begin, which initialises and loads the parts and
 * then plays at once or waits in a routine until each is ready. Disabling puts the nodes' switches
 * back and raises OnClipDisable, to which parts subscribe their unloading. Destruction unloads
 * what is still loaded, then tells listeners and drops them. Play and destruction are also
 * reported through CinemaSystem.
 */
using System.Collections;

namespace Game.Story.Cinema;

/// <summary>
/// A cut-scene: one animation moves everything below its node and calls it at marked times. It gets the characters and things
/// that it shows when it comes on, and gives them back when it goes.
/// </summary>
public sealed class CinemaClip : Component
{
    public Action? OnClipPlay;
    public Action? OnClipDisable;
    public Action? OnClipDestroy;

    /// <summary>Wait until everything is there.</summary>
    public bool PlayOnAssetLoaded = true;

    public Animator? m_clipAnimator;
    public List<CinemaObject> m_subNodes = [];
    /// <summary>
    /// The active switch of each node below as it was on creation. Nodes added later, such as
    /// loaded characters, are not in it.
    /// </summary>
    private readonly Dictionary<Node, bool> m_activesDic = [];
    private bool m_isStarted;

    /// <summary>"Type@message": the animation's marks come in here.</summary>
    [CalledByClips]
    public void DispatchEvent(string command)
    {
        // "PlayAudio@a/b" gives the type "PlayAudio" and the message "a/b". Without "@" the
        // message is empty, and text after a second "@" is dropped.
        var parts = command.Split('@');
        CinemaSystem.DispatchEvent(parts[0], parts.Length > 1 ? parts[1] : "", this);
    }

    public CinemaObject? GetSubNodeBySid(int sid) => GetSubNodeBySid<CinemaObject>(sid);
    public CinemaObject? GetSubNodeByName(string name) => GetSubNodeByName<CinemaObject>(name);

    public T? GetSubNodeBySid<T>(int sid) where T : CinemaObject => m_subNodes.OfType<T>().FirstOrDefault(found => found != null && found.SID == sid);
    public T? GetSubNodeByName<T>(string name) where T : CinemaObject => m_subNodes.OfType<T>().FirstOrDefault(found => found != null && found.Name == name);

    protected override void OnCreate()
    {
        if (m_clipAnimator == null) m_clipAnimator = Node.Get<Animator>();
        // A list filled beforehand is kept as it is; only an empty one is collected from the
        // nodes.
        if (m_subNodes.Count == 0) Collect(Transform);
        foreach (var below in Transform.Below(includeInactive: true))
            if (below != Transform) m_activesDic[below.Node] = below.Node.Active;
    }

    protected override void OnEnable()
    {
        // The first enabling comes before OnStart, which begins the clip itself; without this test
        // the clip would begin twice.
        if (m_isStarted) Begin();
    }

    protected override void OnStart()
    {
        Begin();
        m_isStarted = true;
    }

    protected override void OnUpdate() => Transform.LocalScale = Vector3.One;

    protected override void OnDisable()
    {
        // The switches are restored before the callbacks unload the parts.
        Restore(Transform);
        OnClipDisable?.Invoke();
    }

    protected override void OnDestroy()
    {
        foreach (var part in m_subNodes)
        {
            if (part is null) continue;
            if (part.UnloadAssetOnClipDisable) OnClipDisable -= part.UnloadAsset;
            // Catches parts that stay loaded when the clip is disabled; those already let go have
            // IsLoaded false and are not unloaded again.
            if (part.IsLoaded) part.UnloadAsset();
        }
        OnClipDestroy?.Invoke();
        (OnClipPlay, OnClipDisable, OnClipDestroy) = (null, null, null);
        CinemaSystem.DispatchEvent(CinemaSystem.EventDef_OnDestroy, "", this);
    }

    private void Begin()
    {
        foreach (var part in m_subNodes)
        {
            if (part == null) continue;
            if (!part.IsInit) part.Init(this);
            if (part.IsLoaded) continue;
            if (part.UnloadAssetOnClipDisable)
            {
                // Removed before being added, so a part that is asked to load several times is
                // still subscribed once.
                OnClipDisable -= part.UnloadAsset;
                OnClipDisable += part.UnloadAsset;
            }
            part.LoadAsset();
        }
        if (!PlayOnAssetLoaded)
        {
            Play();
            return;
        }
        // Keeps the animation from running ahead while parts are still loading; Play switches it
        // on again.
        if (m_clipAnimator != null) m_clipAnimator.Enabled = false;
        StartRoutine(PlayWhenReady());
    }

    private IEnumerator PlayWhenReady()
    {
        // Waiting for the parts one after another takes as long as the slowest. A part that
        // vanishes meanwhile ends its own wait.
        foreach (var part in m_subNodes)
            while (part != null && !part.IsReady) yield return null;
        Play();
    }

    private void Play()
    {
        if (m_clipAnimator != null) m_clipAnimator.Enabled = true;
        CinemaSystem.DispatchEvent(CinemaSystem.EventDef_OnPlay, "", this);
        OnClipPlay?.Invoke();
    }

    /// <summary>What is below a part belongs to it.</summary>
    private void Collect(Transform parent)
    {
        for (var i = 0; i < parent.ChildCount; i++)
        {
            // The search stops at a part, so a part nested below another is not listed.
            if (parent.Child(i).Node.Get<CinemaObject>() is { } part) m_subNodes.Add(part);
            else Collect(parent.Child(i));
        }
    }

    /// <summary>The switches as the scene had them before it played.</summary>
    private void Restore(Transform parent)
    {
        for (var i = 0; i < parent.ChildCount; i++)
        {
            var child = parent.Child(i);
            // A node without a recorded switch is left alone together with everything below it,
            // which spares loaded content.
            if (!m_activesDic.TryGetValue(child.Node, out var active)) continue;
            child.Node.Active = active;
            Restore(child);
        }
    }
}
