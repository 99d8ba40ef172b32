using System.Collections;

namespace Engine.Objects;

/// <summary>A piece of behaviour on a node. Derived classes override the hooks they need.</summary>
public abstract class Component : EngineObject
{
    private Node? node;
    private bool enabled = true;
    private bool isCreated;
    private bool hasLeft;

    public override string Name
    {
        get => node is null ? base.Name : node.Name;
        set
        {
            if (node is null) base.Name = value;
            else node.Name = value;
        }
    }

    public Node Node
    {
        get
        {
            ThrowIfGone();
            return node!;
        }
    }

    public Transform Transform => Node.Transform;

    /// <summary>The node also after the destruction.</summary>
    internal Node? NodeOrNull => node;

    public bool Enabled
    {
        get
        {
            ThrowIfGone();
            return enabled;
        }
        set
        {
            ThrowIfGone();
            if (enabled == value) return;
            enabled = value;
            if (node is not null) Settle();
        }
    }

    /// <summary>Enabled, on a node that is active in the scene, and not ending.</summary>
    public bool Running => enabled && !IsGone && !IsEnding && node is { IsActiveNow: true };

    /// <summary>Destroyed, or about to be, alone or with a node above it.</summary>
    internal bool IsGoing
    {
        get
        {
            if (IsGone || IsEnding) return true;
            for (var at = node?.Transform; at is not null; at = at.ParentOrNull)
            {
                if (at.Node.IsEnding) return true;
            }
            return false;
        }
    }

    internal ComponentClass Class { get; private set; } = null!;

    /// <summary>OnEnable has run, OnDisable has not.</summary>
    internal bool IsSwitchedOn { get; private set; }
    internal bool IsStarted { get; private set; }

    /// <summary>Another number each time the component is switched on; 0 while it is off.</summary>
    internal int Ticket { get; private set; }

    internal string PathForLog => node?.PathForLog ?? base.Name;

    public Routine StartRoutine(IEnumerator steps) => Routines.Start(this, steps);

    /// <summary>Calls after that much game time, in the next frame at the earliest.</summary>
    public Routine RunAfter(float seconds, Action call) => Routines.Start(this, Routines.After(seconds, call));

    public void StopRoutine(Routine? routine) => routine?.Stop();

    public void StopRoutines() => Routines.StopOf(this);

    /// <summary>Once, when the node is first active in the scene, also on a disabled component.</summary>
    protected virtual void OnCreate() { }
    protected virtual void OnEnable() { }

    /// <summary>Once, never inside the call that added the component, always before its first frame hook.</summary>
    protected virtual void OnStart() { }
    protected virtual void OnFixedStep() { }
    protected virtual void OnUpdate() { }
    protected virtual void OnLateUpdate() { }
    protected virtual void OnDisable() { }

    internal void Join(Node owner, ComponentClass componentClass)
    {
        node = owner;
        Class = componentClass;
    }

    internal void CopyEnabled(Component source) => enabled = source.enabled;

    /// <summary>Runs the hooks that lead from the present state to the wanted one; false when there were none.</summary>
    internal bool Settle()
    {
        var isNew = false;
        if (!isCreated && !IsGone && !IsEnding && node!.IsActiveNow)
        {
            isCreated = isNew = true;
            Boundary.Call(this, nameof(OnCreate), static c => c.OnCreate());
        }
        if (Running == IsSwitchedOn) return isNew;
        if (IsSwitchedOn) SwitchOff();
        else SwitchOn();
        return true;
    }

    internal void Start()
    {
        if (!IsSwitchedOn || IsStarted) return;
        IsStarted = true;
        Boundary.Call(this, nameof(OnStart), static c => c.OnStart());
    }

    internal void CallFixedStep() => OnFixedStep();
    internal void CallUpdate() => OnUpdate();
    internal void CallLateUpdate() => OnLateUpdate();

    /// <summary>The last hook; false when it has run before.</summary>
    internal bool Leave()
    {
        if (hasLeft) return false;
        hasLeft = true;
        // nothing in a template runs, but what its members have taken goes back
        if (node is not { IsTemplate: true }) CallOnDestroy();
        GiveBack();
        return true;
    }

    /// <summary>What setters have taken.</summary>
    private protected virtual void GiveBack() { }

    internal void Free() => IsGone = true;

    private protected override void End()
    {
        IsEnding = true;
        StopRoutines();
        Settle();
        Leave();
        node!.Remove(this);
        IsGone = true;
    }

    private void SwitchOn()
    {
        IsSwitchedOn = true;
        Ticket = FrameHooks.Join(this);
        if (Class.DrawsOverlay) Overlay.Join(this);
        Boundary.Call(this, nameof(OnEnable), static c => c.OnEnable());
    }

    private void SwitchOff()
    {
        IsSwitchedOn = false;
        Ticket = 0;
        FrameHooks.Leave(this);
        if (Class.DrawsOverlay) Overlay.Leave(this);
        Boundary.Call(this, nameof(OnDisable), static c => c.OnDisable());
    }
}
