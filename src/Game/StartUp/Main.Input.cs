namespace Game.StartUp;

/// <summary>What the player does outside all screens, told to the scripts.</summary>
public sealed partial class Main
{
    private const double EscWaitTime = 0.5;

    /// <summary>Where the first finger comes down, in pixels.</summary>
    public static GlobalClick? GlobalClickHandler;
    /// <summary>The last finger has gone.</summary>
    public static Action? GlobalStandbyHandler;
    /// <summary>In each frame of a touch: the selected node's name, or nothing.</summary>
    public static Action<string>? SelectSystemCurrent;
    public static Action<string>? AndroidBackInput;
    /// <summary>1: the window has the focus or not; 2: the game rests or not.</summary>
    public static Action<int, bool>? GameFocusAndPauseState;

    private double EscDeltaTime;
    private bool isTouched, endsTyping;

    public delegate void GlobalClick(float x, float y, float z);

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // the field hears of the press later in this frame, and nobody is typing any more when the key comes up
        if (Keyboard.WasPressed(KeyCode.Escape)) endsTyping = Keyboard.TextInput;
        if (Keyboard.WasReleased(KeyCode.Escape) && !endsTyping) GoBack();
        FollowTouch();
        if (Application.Platform == Platform.Editor) TakeDeveloperKeys();
    }

    private void GoBack()
    {
        GlobalEvent.DispatchEvent(eName.OnEscClicked);
        var now = Clock.RealNow;
        if (now - EscDeltaTime <= EscWaitTime) return;
        EscDeltaTime = now;
        if (Launcher.Inst.loadingWin != null && Launcher.Inst.loadingWin.isShowUpdateConfirm) SDKManager.Inst.SendMsg(SDKManager.SHOW_EXIT);
        else AndroidBackInput?.Invoke("");
    }

    private void FollowTouch()
    {
        if (Pointer.Touches.Count == 0)
        {
            if (!isTouched) return;
            isTouched = false;
            GlobalStandbyHandler?.Invoke();
            return;
        }
        if (!isTouched)
        {
            isTouched = true;
            var position = Pointer.Touches[0].Position;
            GlobalClickHandler?.Invoke(position.X, position.Y, 0);
        }
        SelectSystemCurrent?.Invoke(EventSystem.Current?.Selected?.Name ?? "");
    }

    private void TakeDeveloperKeys()
    {
        var launcher = Launcher.Inst;
        ConnectManager.TestDisconnect = (launcher.IsDropRecv ? 1 : 0) + (launcher.IsDropSend ? 2 : 0);
        if (Keyboard.WasPressed(KeyCode.F2)) GameSpeed /= 2;
        if (Keyboard.WasPressed(KeyCode.F3)) GameSpeed *= 2;
        if (Keyboard.WasReleased(KeyCode.F4) && Keyboard.WasReleased(KeyCode.F5)) OpenTestView();
    }

    private static void TellFocus(bool hasFocus) => GameFocusAndPauseState?.Invoke(1, hasFocus);
    private static void TellPause(bool isPaused) => GameFocusAndPauseState?.Invoke(2, isPaused);
}
