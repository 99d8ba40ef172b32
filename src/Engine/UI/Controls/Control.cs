/*
 * Derives one state from the pointer flags and from whether the control may be operated, and shows
 * it as a tint, a sprite or an animation. Pointer events and the Interactable setter change a
 * field and call Refresh, which asks FindState and goes on to ApplyState only when the state
 * differs. OnEnable and OnDisable bypass Refresh and apply their state at once, without a fade. A
 * derived class can show states in its own way by overriding ApplyState.
 */
namespace Engine.UI.Controls;

/// <summary>Something that the player operates. It knows its state and shows it.</summary>
public class Control : UiComponent, IPointerDown, IPointerUp, IPointerEnter, IPointerExit, ISelect, IDeselect
{
    private bool interactable = true;
    private Graphic? targetGraphic;
    private bool isHeld, isUnderPointer;
    private Tween? fade;

    [Stored]
    public bool Interactable
    {
        get => interactable;
        set
        {
            if (interactable == value) return;
            interactable = value;
            Refresh();
        }
    }

    /// <summary>Switched on, and every group above allows it.</summary>
    public bool IsInteractable => interactable && Enabled && UiGroup.IsOpen(Transform);

    /// <summary>Shows the state; the graphic on the node when none is set.</summary>
    [Stored]
    public Graphic? TargetGraphic
    {
        // A graphic found on the node is kept; while there is none, each read searches again.
        get => targetGraphic == null ? targetGraphic = Node.Get<Graphic>() : targetGraphic;
        set => targetGraphic = value;
    }

    [Stored] public Transition Transition { get; set; } = Transition.Color;
    [Stored] public ControlLook Look { get; set; } = new();

    public ControlState State { get; private set; }

    /// <summary>Held, with the pointer over it.</summary>
    public bool IsPressed => State == ControlState.Pressed;

    public virtual void OnPointerDown(PointerEvent e)
    {
        if (e.Button != PointerButton.Left) return;
        if (IsInteractable && EventSystem.Current is { } events) events.Select(Node, e);
        // Noted even when the control is disabled: if it becomes interactable while still held
        // under the pointer, it goes straight to Pressed.
        isHeld = true;
        Refresh();
    }

    public virtual void OnPointerUp(PointerEvent e)
    {
        if (e.Button != PointerButton.Left) return;
        isHeld = false;
        Refresh();
    }

    public virtual void OnPointerEnter(PointerEvent e)
    {
        isUnderPointer = true;
        Refresh();
    }

    public virtual void OnPointerExit(PointerEvent e)
    {
        isUnderPointer = false;
        Refresh();
    }

    public virtual void OnSelect(UiEvent e) { }

    public virtual void OnDeselect(UiEvent e) { }

    /// <summary>
    /// Groups above decide whether it is interactable, so a new parent can change the state.
    /// </summary>
    public override void ParentChanged() => Refresh();

    /// <summary>Looks for a change of the state and shows it.</summary>
    internal void Refresh()
    {
        if (!IsSwitchedOn) return;
        var present = FindState();
        if (present == State) return;
        // Set before the look is applied, so that an override of ApplyState reads the new state
        // here.
        State = present;
        ApplyState(present, false);
    }

    protected virtual void ApplyState(ControlState state, bool instant)
    {
        var look = Look.Of(state);
        if (Transition == Transition.Animation && Node.Get<Animator>() is { } animator) animator.Play(look.Clip);
        // An animation needs no graphic, so this exit comes after it.
        if (TargetGraphic is not { } target) return;
        if (Transition == Transition.Color) FadeTo(target, look.Color, instant ? 0 : Look.FadeTime);
        else if (Transition == Transition.Sprite && target is Image image) image.OverrideSprite = look.Sprite;
    }

    protected override void OnEnable()
    {
        State = FindState();
        ApplyState(State, true);
    }

    protected override void OnDisable()
    {
        (isHeld, isUnderPointer) = (false, false);
        // Stopped before the exits below, or a running fade would go on tinting a control that is
        // switched off.
        fade?.Kill();
        // one that is switched off alone stands there as if it had none
        if (IsGone || !Node.IsActiveNow || IsEnding || State == ControlState.Normal) return;
        State = ControlState.Normal;
        ApplyState(State, true);
    }

    private ControlState FindState()
    {
        // The order decides: disabled wins over everything, and a held control without the pointer
        // over it is Normal, but turns Pressed again when the pointer comes back.
        if (!IsInteractable) return ControlState.Disabled;
        if (!isUnderPointer) return ControlState.Normal;
        return isHeld ? ControlState.Pressed : ControlState.Highlighted;
    }

    private void FadeTo(Graphic target, Color color, float seconds)
    {
        // Two running fades would both write the tint.
        fade?.Kill();
        fade = null;
        var renderer = target.Renderer;
        if (seconds <= 0) renderer.Tint = color;
        else if (renderer.Tint != color) fade = Tweens.To(renderer, () => renderer.Tint, c => renderer.Tint = c, color, seconds).InRealTime();
    }
}
