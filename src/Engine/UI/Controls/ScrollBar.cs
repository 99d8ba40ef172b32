/*
 * Turns a press or drag on a track into a value from 0 to 1 and places a handle that covers the
 * seen part. The pointer methods ask TryGetValue for the share under the pointer and assign Value,
 * which clamps it, calls Show and then raises Changed. OnPointerDown sets the grip that OnDrag
 * adds, so a drag builds on the press before it.
 */
namespace Engine.UI.Controls;

/// <summary>Shows which part of something long is seen, and moves it.</summary>
public class ScrollBar : Control, IDrag, IDragReady
{
    private float value, size = 0.2f;
    private UiRect? handle;
    private Direction direction;
    private float grip;

    public Signal<float> Changed { get; set; } = new();

    /// <summary>0 at the beginning, 1 at the end.</summary>
    [Stored]
    public float Value
    {
        get => value;
        set
        {
            var allowed = Clamp(value);
            if (allowed == this.value) return;
            this.value = allowed;
            Show();
            Changed?.Raise(allowed);
        }
    }

    /// <summary>The part that is seen.</summary>
    [Stored]
    public float Size
    {
        get => size;
        set
        {
            size = Clamp(value);
            Show();
        }
    }

    [Stored]
    public UiRect? Handle
    {
        // A pattern such as "Handle is { }" tests only the reference, so whatever compares equal
        // to null is turned into a real null here.
        get => handle == null ? null : handle;
        set
        {
            handle = value;
            Show();
        }
    }

    [Stored]
    public Direction Direction
    {
        get => direction;
        set
        {
            direction = value;
            Show();
        }
    }

    private UiRect Track => Handle?.Parent as UiRect ?? UiRect;

    /// <summary>Beside the handle the bar jumps there; on it the handle is taken where it was touched.</summary>
    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        grip = 0;
        if (e.Button != PointerButton.Left || !TryGetValue(e, out var touched)) return;
        // With value 0.5 and a touch at 0.45 the grip is 0.05; a drag to 0.6 then gives 0.65, and
        // the handle doesn't jump under the pointer.
        if (Handle is { } shown && shown.Contains(e.Position, e.PressCamera)) grip = value - touched;
        else if (IsInteractable) Value = touched;
    }

    public virtual void OnDragReady(PointerEvent e) { }

    public virtual void OnDrag(PointerEvent e)
    {
        if (e.Button == PointerButton.Left && IsInteractable && TryGetValue(e, out var touched)) Value = touched + grip;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Show();
    }

    protected override void OnDestroy() => Changed?.Clear();

    /// <summary>
    /// Math.Clamp lets NaN through, and NaN equals nothing, so the equality test in Value would not
    /// stop it.
    /// </summary>
    private static float Clamp(float part) => float.IsNaN(part) ? 0 : Math.Clamp(part, 0, 1);

    private bool TryGetValue(PointerEvent e, out float touched)
    {
        var rect = Track.Rect;
        return direction.TryGetShare(Track, e.Position, e.PressCamera, (direction.Axis() == 0 ? rect.Width : rect.Height) * size, out touched);
    }

    private void Show()
    {
        if (Handle is not { } shown) return;
        // The handle travels only over what its own size leaves free: value 0.5 and size 0.2 give
        // 0.4 to 0.6, value 1 gives 0.8 to 1.
        var start = value * (1 - size);
        direction.Place(shown, start, start + size);
    }
}
