namespace Game.Widgets.Buttons;

/// <summary>Tells the direction of a swipe over its node.</summary>
public class TSwipe : Component, IBeginDrag, IDrag, IEndDrag
{
    [Flags]
    public enum ESwipeDirection { None = 0, Left = 1, Right = 2, Up = 4, Down = 8, All = -1 }

    public ESwipeDirection AvalibleSwipeDirections = ESwipeDirection.All;
    /// <summary>In pixels.</summary>
    public float SwipeThredHold = 50;

    public Action<PointerEvent>? OnBeginDragCB { get; set; }
    public Action<PointerEvent>? OnDragCB { get; set; }
    public Action<PointerEvent>? OnEndDragCB { get; set; }
    public Action<ESwipeDirection>? SwipeCallBack { get; set; }

    public virtual void OnBeginDrag(PointerEvent e)
    {
        OnBeginDragCB?.Invoke(e);
        GameConsole.Info("开始滑动!");
    }

    public virtual void OnDrag(PointerEvent e) => OnDragCB?.Invoke(e);

    public virtual void OnEndDrag(PointerEvent e)
    {
        this.Tell(OnEndDragCB, e);
        GameConsole.Info("结束滑动!");
        GameConsole.Info($"eventData.position:{e.Position} eventData.pressPosition:{e.PressPosition}");
        var way = e.Position - e.PressPosition;
        GameConsole.Info($"swipedirection:{way} swipedistance:{way.Length()}");
        var direction = GetSwipeDirection(way);
        GameConsole.Info($"finalswiptedirection:{direction}");
        var isAllowed = IsAvalibleSwipeDirection(direction);
        GameConsole.Info($"isavalibleswipedirection:{isAllowed}");
        if (!isAllowed || way.Length() < SwipeThredHold) return;
        GameConsole.Info("满足滑动条件!");
        SwipeCallBack?.Invoke(direction);
    }

    public ESwipeDirection GetSwipeDirection(Vector2 swipe) => Math.Abs(swipe.X) > Math.Abs(swipe.Y)
        ? swipe.X > 0 ? ESwipeDirection.Right : ESwipeDirection.Left
        : swipe.Y > 0 ? ESwipeDirection.Up : ESwipeDirection.Down;

    public bool IsAvalibleSwipeDirection(ESwipeDirection direction) => (direction & AvalibleSwipeDirections) != 0;

    protected override void OnDestroy() => (OnBeginDragCB, OnDragCB, OnEndDragCB, SwipeCallBack) = (null, null, null, null);
}
