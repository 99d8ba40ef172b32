/*
 * Keeps a number between two limits and shows it by a fill, a handle or both. Pointer and move
 * events end in the Value setter, which clamps, calls Show and then raises Changed, so listeners
 * find the graphics already in place. Limits must be set before a value that needs them: with 0 to
 * 1, assigning 5 stores 1, and a later Max of 10 doesn't bring the 5 back.
 */
namespace Engine.UI.Controls;

/// <summary>Chooses or shows a value between two limits.</summary>
public class Slider : Control, IDrag, IDragReady, IMove
{
    private const float KeyStep = 0.1f;

    private float value, min, max = 1;
    private UiRect? fill, handle;
    private Direction direction;

    public Signal<float> Changed { get; set; } = new();

    [Stored] public float Min { get => min; set => ChangeLimit(ref min, value); }
    [Stored] public float Max { get => max; set => ChangeLimit(ref max, value); }

    [Stored]
    public float Value
    {
        get => value;
        set
        {
            // If min is above max, min wins; Math.Clamp would throw there.
            var allowed = float.IsNaN(value) ? min : Math.Max(min, Math.Min(max, value));
            if (allowed == this.value) return;
            this.value = allowed;
            Show();
            Changed?.Raise(allowed);
        }
    }

    /// <summary>Reaches from the beginning to the value.</summary>
    [Stored]
    public UiRect? Fill
    {
        get => fill == null ? null : fill;
        set
        {
            fill = value;
            Show();
        }
    }

    /// <summary>Stands at the value.</summary>
    [Stored]
    public UiRect? Handle
    {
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

    /// <summary>
    /// Limits that are equal or crossed give 0 instead of a division by zero. From 10 to 20, value
    /// 15 gives 0.5.
    /// </summary>
    private float Share => max > min ? Math.Clamp((value - min) / (max - min), 0, 1) : 0;

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        Follow(e);
    }

    public virtual void OnDragReady(PointerEvent e) { }

    public virtual void OnDrag(PointerEvent e) => Follow(e);

    public virtual void OnMove(MoveEvent e)
    {
        if (!IsInteractable) return;
        // One press moves a tenth of the range: 1 for 0 to 10. On a reversed slider the step is
        // negative, so Left adds 1.
        var step = (max - min) * KeyStep * (direction.IsReversed() ? -1 : 1);
        var (less, more) = direction.Axis() == 0 ? (MoveDirection.Left, MoveDirection.Right) : (MoveDirection.Down, MoveDirection.Up);
        if (e.Direction == less) Value -= step;
        else if (e.Direction == more) Value += step;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Show();
    }

    protected override void OnDestroy() => Changed?.Clear();

    private void Follow(PointerEvent e)
    {
        if (e.Button != PointerButton.Left || !Running || !IsInteractable) return;
        // The share is measured on the parent of the handle, or of the fill without a handle,
        // because Show places them as parts of that parent.
        var track = (Handle ?? Fill)?.Parent as UiRect ?? UiRect;
        if (direction.TryGetShare(track, e.Position, e.PressCamera, 0, out var share)) Value = min + (max - min) * share;
    }

    private void ChangeLimit(ref float limit, float newLimit)
    {
        if (float.IsNaN(newLimit) || limit == newLimit) return;
        limit = newLimit;
        // Puts the old value through the new limits, which raises Changed only if it moves: value
        // 5 with Max lowered to 4 becomes 4. Show is still needed after it, since an unchanged
        // value has another share now.
        Value = value;
        Show();
    }

    private void Show()
    {
        if (Fill is { } filled)
        {
            // A filled image keeps its rectangle and shows the share by its fill amount; anything
            // else is stretched from the beginning to the share.
            if (filled.Node.Get<Image>() is { Type: ImageType.Filled } image) image.FillAmount = Share;
            else direction.Place(filled, 0, Share);
        }
        if (Handle is { } shown) direction.Place(shown, Share, Share);
    }
}
