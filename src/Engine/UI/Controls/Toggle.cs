/*
 * Switches between on and off by click, submit or program, and joins its group only while it runs.
 * Flip is the player's way and asks the group whether the last one may go off; Set is the common
 * end and doesn't ask. Set has the group switch off the others before it raises its own Changed,
 * so their listeners hear first.
 */
namespace Engine.UI.Controls;

/// <summary>Is on or off. In a group at most one is on.</summary>
public class Toggle : Control, IPointerClick, ISubmit
{
    private bool isOn;
    private ToggleGroup? group;
    private Graphic? check;

    public Signal<bool> Changed { get; set; } = new();

    [Stored]
    public bool IsOn
    {
        get => isOn;
        set => Set(value);
    }

    [Stored]
    public ToggleGroup? Group
    {
        get => group == null ? null : group;
        set
        {
            if (ReferenceEquals(group, value)) return;
            if (Group is { } old) old.Remove(this);
            group = value;
            // A toggle that isn't running is added later by OnEnable.
            if (Running && Group is { } present) present.Add(this);
        }
    }

    /// <summary>Seen only while it is on.</summary>
    [Stored]
    public Graphic? Check
    {
        get => check == null ? null : check;
        set
        {
            check = value;
            ShowCheck();
        }
    }

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (e.Button == PointerButton.Left) Flip();
    }

    public virtual void OnSubmit(UiEvent e) => Flip();

    /// <summary>Past the rules of the group.</summary>
    internal void Set(bool value)
    {
        if (isOn == value) return;
        // Written before anything is called, so the group and all listeners read the new state.
        isOn = value;
        ShowCheck();
        if (value && Running && Group is { } present) present.SwitchOffOthers(this);
        Changed?.Raise(value);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        ShowCheck();
        if (Group is { } present) present.Add(this);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        if (Group is { } present) present.Remove(this);
    }

    protected override void OnDestroy() => Changed?.Clear();

    private void Flip()
    {
        // The group is asked only when the toggle is on; switching on is always allowed.
        if (!Running || !IsInteractable || isOn && Group is { } present && !present.MaySwitchOff(this)) return;
        Set(!isOn);
    }

    private void ShowCheck()
    {
        // Only the alpha changes, so a tint given to the check keeps its colour.
        if (Check is { Node.IsTemplate: false } shown) shown.Renderer.Tint = shown.Renderer.Tint with { A = isOn ? 1 : 0 };
    }
}
