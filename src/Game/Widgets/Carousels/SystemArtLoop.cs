namespace Game.Widgets.Carousels;

/// <summary>
/// An endless ring of pictures, the children of its first child. They shrink away from the middle, glide on after a drag and come to
/// rest with one of them in the middle, which alone can be clicked.
/// </summary>
public class SystemArtLoop : Component
{
    private const float WayOfPointer = 0.3f, Slowing = 0.8f, Slowest = 0.1f, Middle = 5, Farthest = 9999;

    private readonly List<SystemArtLoopItem> children = [];
    private Transform? content;
    private Action<int>? OnSelectCall, OnChangePageCall;
    private float LastPos, RunSpeed;
    private bool isDrag, isUpdate;

    /// <summary>Between two pictures.</summary>
    public float offset = 180;

    /// <summary>The one in the middle.</summary>
    public int curIndex { get; private set; }

    /// <summary>Looks for the pictures again and puts one of them in the middle.</summary>
    public void SetData(int index)
    {
        if (content == null) return;
        children.Clear();
        for (var i = 0; i < content.ChildCount; i++)
        {
            var item = content.Child(i).Node.GetOrAdd<SystemArtLoopItem>();
            item.SetIndex(i);
            children.Add(item);
        }
        foreach (var item in children)
        {
            item.SetAllOffset(children.Count * offset - children.Count / 2);
            // the one in the middle rests a little to the left, by half of their number
            item.Middle = Math.Max(Middle, children.Count / 2);
        }
        curIndex = index;
        Place();
    }

    /// <param name="call">Hears which picture was clicked.</param>
    /// <param name="OnSelect">Hears which one has come to the middle.</param>
    /// <param name="dragCall">Hears the same all along a drag.</param>
    public void SetCallBack(Action<int>? call, Action<int>? OnSelect = null, Action<int>? dragCall = null)
    {
        foreach (var item in children) item.SetBtnOnClick(call);
        (OnSelectCall, OnChangePageCall) = (OnSelect, dragCall);
    }

    public void OnBegin()
    {
        isDrag = true;
        LastPos = Pointer.Position.X;
    }

    public void OnDrag()
    {
        RunSpeed = Pointer.Position.X - LastPos;
        LastPos = Pointer.Position.X;
        Move();
        ((UiRect)Transform).AnchoredPosition = Vector2.Zero;
        if (OnChangePageCall is null) return;
        GetCurIndex();
        this.Tell(OnChangePageCall, curIndex);
    }

    public void OnDragEnd() => (isDrag, isUpdate) = (false, true);

    protected override void OnCreate()
    {
        if (Transform.ChildCount == 0)
        {
            Node.Active = false;
            return;
        }
        content = Transform.Child(0);
        if (Node.Get<LumoDrag>() is { } handle) (handle.OnDragBegin, handle.OnDragMove, handle.OnDragEnd) = (OnBegin, OnDrag, OnDragEnd);
        SetData(0);
    }

    protected override void OnUpdate()
    {
        if (RunSpeed != 0 && !isDrag)
        {
            RunSpeed *= Slowing;
            Move();
            if (Math.Abs(RunSpeed) < Slowest) RunSpeed = 0;
        }
        else if (isUpdate && !isDrag)
        {
            isUpdate = false;
            GetCurIndex();
            Place();
        }
    }

    protected override void OnDestroy()
    {
        children.Clear();
        (content, OnSelectCall, OnChangePageCall) = (null, null, null);
    }

    private void Move()
    {
        foreach (var item in children) item.Place += new Vector2(WayOfPointer * RunSpeed, 0);
    }

    /// <summary>From the middle to the right; what lies too far right comes round to the left by itself.</summary>
    private void Place()
    {
        for (var slot = 0; slot < children.Count; slot++)
            children[(slot + curIndex) % children.Count].Place = new(slot * offset - children.Count / 2, 0);
    }

    private void GetCurIndex()
    {
        var (nearest, index) = (Farthest, 0);
        for (var i = 0; i < children.Count; i++)
        {
            if (Math.Abs(children[i].Place.X) is var distance && distance < nearest) (nearest, index) = (distance, i);
        }
        curIndex = index;
        this.Tell(OnSelectCall, index);
    }
}
