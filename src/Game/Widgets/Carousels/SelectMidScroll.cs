namespace Game.Widgets.Carousels;

public enum EScrollDirection { Horizontal = 0, Vertical = 1 }

/// <summary>
/// A strip with one child in the middle, larger than the others. It moves while the pointer does, and comes to rest with the nearest
/// child in the middle. A vertical one has its first child at the top.
/// </summary>
public class SelectMidScroll : Component, IBeginDrag, IDrag, IEndDrag
{
    /// <summary>Seconds for which a movement of the pointer counts.</summary>
    private const float DragLasts = 0.1f;

    private readonly List<UiRect> mAllGrids = [];
    private EScrollState mScrollState = EScrollState.Idle;
    private Vector2 mScrollVector;
    private int mMidShowingGridIndex, mSelectTargetIndex = -1;
    private double mLastOnDragTime;
    private float mWalkedDis, mTargetDis;

    /// <summary>Holds the children.</summary>
    public UiRect? Content;
    public EScrollDirection ScrollDirection;
    /// <summary>From the middle to its neighbours, and between all others.</summary>
    public float GridSpace = 253;
    public float ScaleGridSpace = 224;
    /// <summary>Of all but the one in the middle; also how much slower they move far out.</summary>
    public float Scale = 0.77f;
    public float Alpha = 1;
    /// <summary>Units in a fixed step.</summary>
    public float Speed = 50.6f;

    private enum EScrollState { Idle = 0, Scrolling = 1, Correcting = 2, Selecting = 3 }

    /// <summary>Tells the child that has come to rest in the middle.</summary>
    public Signal<int>? OnSelectMid { get; set; } = new();

    /// <summary>Where later children lie.</summary>
    private Vector2 Onwards => ScrollDirection == EScrollDirection.Horizontal ? Vector2.UnitX : -Vector2.UnitY;

    public void Init(int index)
    {
        if (Content == null) return;
        mMidShowingGridIndex = Math.Clamp(index, 0, Math.Max(0, Content.ChildCount - 1));
        InitPosition();
    }

    /// <summary>Looks for the children again and places them.</summary>
    public void InitPosition()
    {
        mAllGrids.Clear();
        for (var i = 0; i < Content!.ChildCount; i++) mAllGrids.Add((UiRect)Content.Child(i));
        for (var i = 0; i < mAllGrids.Count; i++) Put(i, GetCorrectAnchredPosition(i));
    }

    /// <summary>Moves the strip until that child is in the middle.</summary>
    public void Select(int index)
    {
        if (index < 0 || index >= mAllGrids.Count) return;
        mSelectTargetIndex = index;
        mScrollVector = index < mMidShowingGridIndex ? Onwards : -Onwards;
        mScrollState = EScrollState.Selecting;
    }

    public void OnBeginDrag(PointerEvent e) => mScrollState = EScrollState.Scrolling;

    public void OnDrag(PointerEvent e)
    {
        mLastOnDragTime = Clock.Now;
        mScrollVector = Onwards * Math.Sign(Vector2.Dot(e.Delta, Onwards));
    }

    public void OnEndDrag(PointerEvent e) => StartCorrectPosition();

    protected override void OnStart()
    {
        if (Content == null) GameConsole.Error($"{nameof(SelectMidScroll)} on {Node.Path} needs a child as its content", this);
    }

    protected override void OnFixedStep()
    {
        if (mAllGrids.Count == 0) return;
        switch (mScrollState)
        {
            case EScrollState.Scrolling:
                ScrollAllGrids();
                break;
            case EScrollState.Correcting:
                CorrectAnchoredPosition();
                break;
            case EScrollState.Selecting when mSelectTargetIndex == mMidShowingGridIndex:
                StartCorrectPosition();
                break;
            case EScrollState.Selecting:
                mLastOnDragTime = Clock.Now;
                ScrollAllGrids();
                break;
        }
    }

    private void StartCorrectPosition()
    {
        if (mAllGrids.Count == 0) return;
        (mWalkedDis, mTargetDis) = (0, mAllGrids[mMidShowingGridIndex].AnchoredPosition.Length());
        mScrollState = EScrollState.Correcting;
    }

    private void ScrollAllGrids()
    {
        if (Clock.Now - mLastOnDragTime > DragLasts) return;
        var (nearest, middle) = (float.MaxValue, mMidShowingGridIndex);
        for (var i = 0; i < mAllGrids.Count; i++)
        {
            var place = mAllGrids[i].AnchoredPosition;
            place += mScrollVector * Speed * (IsNear(i, place.Length()) ? 1 : Scale);
            Put(i, place);
            if (place.Length() is var distance && distance <= nearest) (nearest, middle) = (distance, i);
        }
        mMidShowingGridIndex = middle;
    }

    /// <summary>A neighbour on its way to the middle is near already.</summary>
    private bool IsNear(int index, float distance)
    {
        if (distance != GridSpace) return distance < GridSpace;
        var movesOnwards = Vector2.Dot(mScrollVector, Onwards) > 0;
        return index < mMidShowingGridIndex == movesOnwards;
    }

    private void CorrectAnchoredPosition()
    {
        mWalkedDis = Math.Min(mWalkedDis + Speed, mTargetDis);
        var part = mTargetDis > 0 ? mWalkedDis / mTargetDis : 1;
        for (var i = 0; i < mAllGrids.Count; i++) Put(i, Vector2.Lerp(mAllGrids[i].AnchoredPosition, GetCorrectAnchredPosition(i), part));
        if (mWalkedDis < mTargetDis) return;
        mScrollState = EScrollState.Idle;
        OnSelectMid?.Raise(mMidShowingGridIndex);
    }

    private Vector2 GetCorrectAnchredPosition(int index)
    {
        var steps = index - mMidShowingGridIndex;
        return steps == 0 ? Vector2.Zero : Onwards * Math.Sign(steps) * (GridSpace + ScaleGridSpace * (Math.Abs(steps) - 1));
    }

    /// <summary>The nearer to the middle, the larger and clearer.</summary>
    private void Put(int index, Vector2 place)
    {
        var grid = mAllGrids[index];
        grid.AnchoredPosition = place;
        var nearness = 1 - Math.Min(place.Length() / GridSpace, 1);
        grid.LocalScale = new(Scale + (1 - Scale) * nearness);
        if (Alpha < 1) grid.Node.GetOrAdd<UiGroup>().Alpha = Alpha + (1 - Alpha) * nearness;
    }
}
