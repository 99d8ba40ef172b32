/// <summary>
/// Lets numbers, words and icons float over the fighters. Each is an instance of one template with a child for each kind;
/// they come from a pool that is filled beforehand, and go back to it.
/// </summary>
public sealed partial class BattleTipsView : Component
{
    private const string DamageTeampPath = "UI/Battle/DamageTeamp", LianPoEffectPath = "UI/Battle/OverKillContent", poolName = "BattleTips";
    private const string UiCameraName = "UICamera";
    private const long LimitRow = 30;
    private const int SpareTips = 5, SpareBadges = 2, TimerTag = 1020;
    private const float OffScreen = 1000;

    /// <summary>The idle screen has a layer of its own beside that of the battle. They share pool and timers.</summary>
    private static readonly PerWorld<int> layers = new();

    private static readonly Vector2 BannerStart = new(0, -130);

    private Node? mDieTips, TextObj;
    private LumoText? TextTips;
    private UiRect? TextAnimTrans;
    private Transform? DamageBar, BreakBar;
    private Camera? uiCamera;

    /// <summary>The player wants to see no numbers.</summary>
    private bool HideFloat;

    private static BattleManager Manager => BattleManager.Inst;

    private static FPoolManager Pool => FPoolManager.Instance;

    private UiRect Rectangle => (UiRect)Transform;

    public void SetHideFloat(bool isHide) => HideFloat = isHide;

    /// <summary>Nothing of the former fight hangs over the new one. What is hidden goes back to the pool in its time.</summary>
    public void StartOver()
    {
        tipsViewShowDatas.Clear();
        foreach (var layer in (ReadOnlySpan<Transform?>)[DamageBar, BreakBar])
        {
            for (var i = 0; i < (layer == null ? 0 : layer.ChildCount); i++)
            {
                if (layer!.Child(i).Node.Get<UiGroup>() is { } fader) fader.Alpha = 0;
            }
        }
    }

    /// <summary>Moves the layer out of the picture and back; every false needs its true.</summary>
    public void SetDamageBarActive(bool isEnable) => Shift(DamageBar, isEnable);

    public void SetBreakBarActive(bool isEnable) => Shift(BreakBar, isEnable);

    /// <summary>One banner at a time.</summary>
    public void ShowTxtTips(string value, Fighter? fighter)
    {
        if (TextObj == null || TextObj.Active) return;
        TextObj.Active = true;
        TextTips.Write(value);
        if (TextAnimTrans is { } moved && moved != null)
        {
            moved.AnchoredPosition = BannerStart;
            Tweens.To(moved, () => moved.AnchoredPosition, at => moved.AnchoredPosition = at, Vector2.Zero, 0.3f).Eased(Ease.Linear);
        }
        GameUtility.DelayRun(this, 0.6f, () => TextObj.Show(false));
    }

    public void ShowDieTips()
    {
        mDieTips.Show(true);
        GameUtility.DelayRun(this, 2, () => mDieTips.Show(false));
    }

    protected override void OnCreate()
    {
        layers.Value++;
        HideFloat = Manager.HideFloat;
        Pool.CreatePool(poolName);
        Fill(DamageTeampPath, Manager.SceneObjects.Count * 2 + SpareTips);
        Fill(LianPoEffectPath, SpareBadges);

        mDieTips = Transform.NodeAt("DieTips");
        TextObj = Transform.NodeAt("TxtTips");
        TextTips = Transform.Part<LumoText>("TxtTips/Content/Value/txt");
        TextAnimTrans = Transform.Find("TxtTips/Content/Value") as UiRect;
        DamageBar = Transform.Find("DamageBar");
        BreakBar = Transform.Find("BreakBar");
        Transform.NodeAt("GMTips").Show(false);
        if (ConfigManager.Instance.GetConfigFromDic<battle_define_cfg>(LimitRow) is { } limit) limitTextCount = QVUtils.ToInt(limit.Value);
    }

    protected override void OnUpdate()
    {
        if (!BattleManager.IsBattleRun || Manager.Scene is not { } scene) return;
        if (Clock.Scale > 0) CountDown();
        ShowDueIcons(scene.Frame);
    }

    protected override void OnDestroy()
    {
        lstTipsRemoveDatas.Clear();
        dicTips.Clear();
        tipsViewShowDatas.Clear();
        if (--layers.Value > 0) return;
        if (Pool != null) Pool.DestroyPool(poolName);
        TimerManager.RemoveAllTimer(TimerTag);
    }

    /// <summary>Puts a tip where the player sees the point of the world.</summary>
    private void World2UI(Vector3 position, UiRect Target)
    {
        if (MainCamera is not { } camera || camera == null) return;
        var screen = camera.WorldToScreen(position);
        if (Main.Inst != null) Main.CloseUIMask();
        if (uiCamera == null) uiCamera = Scene.Find(UiCameraName)?.Get<Camera>();
        if (uiCamera != null && Rectangle.ScreenToLocal(new(screen.X, screen.Y), uiCamera, out var local)) Target.AnchoredPosition = local;
    }

    private static Camera? MainCamera => GraphicsManager.Instance != null ? GraphicsManager.Instance.MainCamera : Camera.Main;

    /// <summary>Wide screens would still see a part of it.</summary>
    private static void Shift(Transform? layer, bool isBack)
    {
        if (layer == null) return;
        layer.LocalPosition += new Vector3(isBack ? -OffScreen : OffScreen, 0, 0);
        layer.Node.GetOrAdd<UiGroup>().Alpha = isBack ? 1 : 0;
    }

    /// <summary>So that the first blows need not wait for their numbers.</summary>
    private static void Fill(string path, int count)
    {
        for (var i = 0; i < count; i++) Pool.CacheObjToPool(path, null, poolName, modifyPosition: true, count);
    }
}
