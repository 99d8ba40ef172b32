/// <summary>The panel of the paused battle: go on, begin anew, leave. While it is open the game stands still.</summary>
public sealed class BattleSettingView : Component
{
    private const string PanelPath = "UI/Battle/SectionStopView", ClickEffect = "ef_dianji";

    private float time = 1;
    private bool isInit, isBound, isDue;
    private Transform? panel, btn1, btn2, btn3;
    private LumoToggle? toggle;

    private static BattleManager Manager => BattleManager.Inst;

    /// <summary>Goes on.</summary>
    public void OnRestartClick()
    {
        if (!isDue) Clock.Scale = time;
        Node.Active = false;
        AudioManager.Instance.ContinueAllSound();
    }

    public void OnReopenClick() => Manager.ReopenBtnClick();

    public void OnExitClick() => Manager.ExitBtnClick();

    public void OnAutoSettingClick() => Manager.AutoSettingBtnClick();

    public void OnToggleValueChanged(bool isOn)
    {
        Manager.HideFloat = !isOn;
        if (Manager.View != null && Manager.View.TipsView != null) Manager.View.TipsView.SetHideFloat(!isOn);
    }

    /// <summary>What the panel shows holds for the whole battle.</summary>
    public void ReInit() { }

    /// <summary>Comes with the battle: while the first pause waited for its panel, the fight would go on.</summary>
    public void Load()
    {
        if (isInit) return;
        isInit = true;
        FPoolManager.Instance.LoadObjectFromPool(PanelPath, Transform, (_, arrived) =>
        {
            if (arrived == null) return;
            if (this == null)
            {
                arrived.Node.Destroy();
                return;
            }
            panel = arrived;
            StopWhenSeen();
        });
    }

    protected override void OnCreate() => Load();

    protected override void OnEnable()
    {
        isDue = true;
        StopWhenSeen();
    }

    protected override void OnUpdate() => StopWhenSeen();

    protected override void OnDisable() => isDue = false;

    /// <summary>
    /// Not before there is a button to go on, nor while a great skill hides it and holds the battle, nor in the dark, which ends
    /// only when time goes on. Shown again while the time stands still, the panel remembers the battle's own speed.
    /// </summary>
    private void StopWhenSeen()
    {
        if (!isDue || panel == null) return;
        if (!isBound) Bind(panel);
        if (Manager.Pause || Manager.View is { Stage.IsCleared: true } || GMEffect.Instance is { IsFaded: true }) return;
        isDue = false;
        if (Clock.Scale > 0) time = Clock.Scale;
        Clock.Scale = 0;
        if (Scene.Find(ClickEffect) is { } effect) effect.Active = false;
        AudioManager.Instance.PauseAllSound();
    }

    /// <summary>As the battle wants it when it is first paused.</summary>
    private void Bind(Transform panel)
    {
        isBound = true;
        btn3 = Bind(panel, "node/tran/@_lumobtn_3", OnExitClick, Manager.PauseBtn3Enabled);
        btn2 = Bind(panel, "node/tran/@_lumobtn_2", OnRestartClick, Manager.PauseBtn2Enabled);
        btn1 = Bind(panel, "node/tran/@_lumobtn_1", OnReopenClick, Manager.PauseBtn1Enabled);
        Bind(panel, "@_lumobtn_CloseView", OnRestartClick, isShown: true);

        toggle = panel.Part<LumoToggle>("node/ToggleContent/$_toggle_piaozi");
        if (toggle == null) return;
        toggle.IsOn = !Manager.HideFloat;
        toggle.Changed.Remove(OnToggleValueChanged);
        toggle.Changed.Add(OnToggleValueChanged);
    }

    private static Transform? Bind(Transform panel, string path, Action click, bool isShown)
    {
        if (panel.Part<LumoButton>(path) is not { } button) return null;
        button.Clicked.Remove(click);
        button.Clicked.Add(click);
        button.Show(isShown);
        return button.Transform;
    }
}
