namespace Game.StartUp.Developer;

/// <summary>
/// A swipe from the lower left corner to the upper right quarter opens the developers' window. In a build for artists it hides
/// and shows the whole UI.
/// </summary>
[OwnContentOnly]
public sealed class Reporter : Component
{
    private const float CornerPixels = 300, SecondsBetweenToggles = 2;
    private const string TouchArea = "SceneLayer/MainView/continued/@_obj_Touch";

    public static Reporter? Inst { get; private set; }

    /// <summary>Runs after the window has opened.</summary>
    public Action? DebugCallBack;

    private bool isShow, isDown;
    private double delayTime;
    private Vector2 downVec, upVec;
    private Transform? touch, touchparent;

    protected override void OnCreate()
    {
        Inst = this;
        delayTime = Clock.RealNow;
    }

    protected override void OnUpdate()
    {
        if (Launcher.Inst.IsArt) ToggleUI();
        else OpenWindow();
    }

    private void OpenWindow()
    {
        if (isShow || !isGestureDone()) return;
        isShow = true;
        Node.GetOrAdd<DebuggerComponent>().ActiveWindow = true;
        DebugCallBack?.Invoke();
    }

    private void ToggleUI()
    {
        if (!isGestureDone() || Clock.RealNow - delayTime <= SecondsBetweenToggles) return;
        isShow = !isShow;
        if (isShow) Show();
        else Hide();
        delayTime = Clock.RealNow;
        downVec = upVec = default;
    }

    private void Show()
    {
        if (touch != null && touchparent != null)
        {
            touch.SetParent(touchparent, keepWorld: true);
            touch.SiblingIndex = 0;
        }
        SetLayers(true);
    }

    /// <summary>Touches of the scene go on.</summary>
    private void Hide()
    {
        var root = Launcher.Inst.UIRoot!.Transform;
        if (root.Find(TouchArea) is { } area)
        {
            (touch, touchparent) = (area, area.Parent);
            area.SetParent(root, keepWorld: true);
        }
        SetLayers(false);
    }

    private void SetLayers(bool isOn)
    {
        var root = Launcher.Inst.UIRoot!.Transform;
        for (var i = 0; i < root.ChildCount; i++)
        {
            if (isOn || root.Child(i) != touch) root.Child(i).Node.Active = isOn;
        }
        Launcher.Inst.TopUIRoot!.Node.Active = isOn;
    }

    private bool isGestureDone()
    {
        if (Pointer.Touches is not [var finger])
        {
            if (Pointer.Touches.Count > 1 || isDown) (downVec, upVec, isDown) = (default, default, false);
            return false;
        }
        if (finger.Phase == TouchPhase.Began && !isDown) (downVec, upVec, isDown) = (finger.Position, default, true);
        if (finger.Phase is TouchPhase.Ended or TouchPhase.Cancelled) (upVec, isDown) = (finger.Position, false);
        return downVec is { X: > 0 and < CornerPixels, Y: > 0 and < CornerPixels }
            && upVec.X > Screen.Width / 2 && upVec.X < Screen.Width && upVec.Y > Screen.Height / 2 && upVec.Y < Screen.Height;
    }
}
