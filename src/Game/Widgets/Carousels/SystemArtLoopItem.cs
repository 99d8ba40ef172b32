namespace Game.Widgets.Carousels;

/// <summary>A picture of a <see cref="SystemArtLoop"/>.</summary>
public class SystemArtLoopItem : UiComponent
{
    private const float ShrinkPerUnit = 0.0007f;

    private Action<int>? call;
    private float AllOffset;

    public int index { get; private set; }

    /// <summary>So near to the middle it can be clicked.</summary>
    internal float Middle { get; set; }

    /// <summary>What lies too far on one side comes round to the other at once.</summary>
    internal Vector2 Place
    {
        get => UiRect.AnchoredPosition;
        set => UiRect.AnchoredPosition = Math.Abs(value.X) > AllOffset / 2 ? value - new Vector2(Math.Sign(value.X) * AllOffset, 0) : value;
    }

    public void SetIndex(int idx) => index = idx;

    /// <summary>The length of the ring.</summary>
    public void SetAllOffset(float offset) => AllOffset = offset;

    public void SetBtnOnClick(Action<int>? call)
    {
        this.call = call;
        if (Node.Get<LumoButton>() is { } button) button.Clicked.Add(OnClickBtn);
    }

    protected override void OnUpdate()
    {
        UiRect.Rotation = Quaternion.Identity;
        UiRect.LocalScale = new(1 - ShrinkPerUnit * Math.Abs(Place.X));
    }

    protected override void OnDestroy() => call = null;

    private void OnClickBtn()
    {
        if (Math.Abs(Place.X) <= Middle) call?.Invoke(index);
    }
}
