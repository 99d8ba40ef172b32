/*
 * Watches how far the content of a one-way scroll area has moved and raises a signal when an end
 * is reached or left. Nothing is told before InitState has been called; it reports both ends once,
 * and OnLateUpdate then compares each new reading of TryRead with the stored state.
 */
namespace Game.Widgets.Lists;

/// <summary>A scroll area that tells when its content reaches an end, and when it leaves it.</summary>
public class SimpleScrollRect : ScrollArea
{
    private const float mThreshold = 2;

    private bool isWatching;

    public bool IsReachTop { get; private set; }
    public bool IsReachDown { get; private set; }
    public Signal<bool> RechTopEvent { get; set; } = new();
    public Signal<bool> RechDownEvent { get; set; } = new();

    /// <summary>Tells both ends as they are now; from here on it tells changes.</summary>
    public void InitState()
    {
        isWatching = true;
        if (!TryRead(out var isTop, out var isDown)) return;
        (IsReachTop, IsReachDown) = (isTop, isDown);
        RechTopEvent?.Raise(isTop);
        RechDownEvent?.Raise(isDown);
    }

    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();
        if (!isWatching || !TryRead(out var isTop, out var isDown)) return;
        // The new state is stored while the argument is made, so listeners that read the property
        // already see it.
        if (isTop != IsReachTop) RechTopEvent?.Raise(IsReachTop = isTop);
        if (isDown != IsReachDown) RechDownEvent?.Raise(IsReachDown = isDown);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        RechTopEvent?.Clear();
        RechDownEvent?.Clear();
    }

    private bool TryRead(out bool isTop, out bool isDown)
    {
        (isTop, isDown) = (false, false);
        // With both directions or none there is no single axis to measure.
        if (Horizontal == Vertical || Content is not { } content) return false;
        var axis = Horizontal ? 0 : 1;
        // Content moves to negative X when scrolled sideways, but to positive Y when scrolled
        // down.
        var scrolled = Horizontal ? -content.AnchoredPosition.X : content.AnchoredPosition.Y;
        isTop = scrolled <= mThreshold;
        // Content of 1000 in a view of 400 is at its end from 598 on. Content shorter than the
        // view is at both ends at once.
        isDown = scrolled >= content.Rect.Size[axis] - UiRect.Rect.Size[axis] - mThreshold;
        return true;
    }
}
