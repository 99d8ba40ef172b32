namespace Game.Widgets.Buttons;

/// <summary>The game's button: it sinks, clicks, and takes one click at a time for all of them.</summary>
public class LumoButton : Button, IGrayMember
{
    private const float OpaqueFrom = 0.1f, LongestFrame = 0.5f;

    public static Action<string>? OnSoundPlay;
    /// <summary>Called with the node of each clicked button.</summary>
    public static Action<Node>? onGuideClick { get; set; }
    public static bool IsDisableAllBtn { get; set; }
    public static bool IsOpeningUI;
    public static float MinScaleTouchDown = 0.96f;
    public static float ChangeScaleTouchDownTime = 0.02f;

    private static readonly PerWorld<double> lastClickTime = new(static () => -1);

    public bool EnableClickSound = true;
    public bool IgnoreClickThreshold;
    public bool IgnoreClickInterval;
    public string ClickSoundPath = "Audio/SimpleButton";
    /// <summary>Who moves the pointer so far has not clicked.</summary>
    public float ClickThreshold = 40;
    public float ClickInterval = 0.3f;
    public bool ClickAnimation = true;
    /// <summary>Clicks go through where the sprite is clear.</summary>
    public bool IsClickPierce;
    public bool LongPress;
    public int LongPressTime = 1000;
    public int CustomAudioSid;

    public LongPressDelegate? onLongPress;

    private bool mIsTouchDown;
    private Vector3 mBaseScale;
    private int _downValue;

    public delegate void LongPressDelegate();

    public bool IsGray => TargetGraphic is IGrayMember { IsGray: true };

    private static bool IsClosed => IsOpeningUI || IsDisableAllBtn || Pointer.Touches.Count > 1;

    public void SetAudioSid(int sid) => CustomAudioSid = sid;

    public void SetGray(bool bo)
    {
        (TargetGraphic as IGrayMember)?.SetGray(bo);
        GrayManager.SetGaryWithAllChildren(Transform, bo);
    }

    public void SetGrayWithInteractable(bool bo)
    {
        Interactable = !bo;
        SetGray(bo);
    }

    public void OnDispose() => onLongPress = null;

    public override void OnPointerClick(PointerEvent e)
    {
        if (IsClosed) return;
        if (CustomAudioSid != 0 && GameAudioManager.Inst is { } audio) audio.PlaySoundWithConfigID(CustomAudioSid);
        if (HasMoved(e) || !IgnoreClickInterval && Clock.RealNow - lastClickTime.Value < ClickInterval || !IsClickRect(e.Position, e.EnterCamera)) return;
        base.OnPointerClick(e);
        lastClickTime.Value = Clock.RealNow;
        if (EnableClickSound && !string.IsNullOrEmpty(ClickSoundPath)) OnSoundPlay?.Invoke(ClickSoundPath);
        if (this != null) onGuideClick?.Invoke(Node);
    }

    public override void OnPointerDown(PointerEvent e)
    {
        _downValue = 0;
        base.OnPointerDown(e);
        if (mIsTouchDown || !ClickAnimation || IsClosed || HasMoved(e)) return;
        if (mBaseScale == default) mBaseScale = Transform.LocalScale;
        mIsTouchDown = true;
    }

    public override void OnPointerUp(PointerEvent e)
    {
        _downValue = 0;
        base.OnPointerUp(e);
        if (ClickAnimation) mIsTouchDown = false;
    }

    /// <summary>A button that its own click has hidden never hears that it was let go.</summary>
    protected override void OnDisable()
    {
        base.OnDisable();
        mIsTouchDown = false;
    }

    protected override void OnUpdate()
    {
        if (LongPress && onLongPress is not null && IsPressed)
        {
            _downValue += (int)(Clock.Delta * 1000);
            if (_downValue > LongPressTime) onLongPress();
        }
        if (ClickAnimation && mBaseScale != default && Clock.Delta <= LongestFrame) Sink();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        (TargetGraphic, onLongPress) = (null, null);
    }

    private bool HasMoved(PointerEvent e) => !IgnoreClickThreshold && Vector2.Distance(e.PressPosition, e.Position) >= ClickThreshold;

    private void Sink()
    {
        var pressed = mBaseScale * MinScaleTouchDown;
        var present = Transform.LocalScale;
        var step = (mBaseScale - pressed) / ChangeScaleTouchDownTime * Clock.Delta;
        if (mIsTouchDown && present.X > pressed.X) Take(present - step, pressed, (present - step).X < pressed.X);
        else if (!mIsTouchDown && present.X < mBaseScale.X) Take(present + step, mBaseScale, (present + step).X > mBaseScale.X);
        // others may scale it, too: only the finger's part counts
        if (Transform is UiRect rect) rect.Sunk = mIsTouchDown ? Transform.LocalScale.X / mBaseScale.X : 1;

        void Take(Vector3 next, Vector3 end, bool isThere)
        {
            if (next.X * present.X > 0 && next.Y * present.Y > 0) Transform.LocalScale = isThere ? end : next with { Z = 1 };
        }
    }

    private bool IsClickRect(Vector2 screenPoint, Camera? camera)
    {
        if (!IsClickPierce || camera == null) return true;
        if (Node.Get<Image>() is not { } image || image.Sprite is not { } sprite || sprite.Texture == null) return false;
        if (!sprite.Texture.IsReadable)
        {
            GameConsole.Error($"The picture of the button {Node.Path} cannot be read", this);
            return false;
        }
        image.UiRect.ScreenToLocal(screenPoint, camera, out var local);
        var (rect, uv) = (image.UiRect.Rect, sprite.UvRect);
        var at = uv.Position + uv.Size * (local - rect.Position) / rect.Size;
        return sprite.Texture.Sample(at.X, at.Y).A > OpaqueFrom;
    }
}
