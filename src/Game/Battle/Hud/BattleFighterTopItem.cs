using static BattleDef;

/// <summary>
/// The bar over one fighter: hit points with what protects them, energy, the charge of a skill, effects. It stands on the
/// line from the camera to the fighter's head, always at the same distance, so that its size on the screen never changes.
/// </summary>
public sealed partial class BattleFighterTopItem : Component
{
    private const double fShowTime = 9999999, DistanceOfSize = 6.95;
    private const float WorldScale = 0.01f, bgHeight = 12, bgGuideHeight = 15;

    private static readonly Vector3 StartPlace = new(0, 18, 0), FarAway = new(-999);
    private static readonly Vector2 BarSize = new(40, 2);

    private FighterView? mFighter;
    private UiRect? mCurBar, mRectBg;
    private Transform? mRoot, look;
    private Slider? HpSlider, GuardSlider, VirtualSlider, damage, shiny;
    private LumoImage? shinyBar;
    private SliderImage? MpImage;
    private float MpLength;
    private Node? Tag;
    private long mp;
    private double dBeginTime, dShowTime;
    private FighterAI? AI;

    /// <summary>The fighter has no hit points left: the bar goes when no number of it waits any more.</summary>
    [NotStored] public bool isReadyDead;

    public Fighter? BindSceneObject { get; set; }

    public long Mp
    {
        get => mp;
        set
        {
            mp = value;
            if (MpImage == null) return;
            var share = (float)value / (BindSceneObject?.MaxMp ?? 0);
            MpImage.OnUpdate(float.IsNaN(share) ? 0 : Math.Clamp(share, 0, 1), MpLength);
        }
    }

    private static BattleManager Manager => BattleManager.Inst;

    private static double BattleTime => Manager.Scene?.Time ?? 0;

    private static Camera? MainCamera => GraphicsManager.Instance != null ? GraphicsManager.Instance.MainCamera : Camera.Main;

    /// <summary>Binds the bar to a fighter's view.</summary>
    public void SetData(FighterView f, UiRect parent)
    {
        mFighter = f;
        BindSceneObject = f.BindBattleTarget;
        if (BindSceneObject is not { } fighter) return;
        AI = fighter.AI;
        mCurBar = Transform as UiRect;
        if (mCurBar == null) GameConsole.Error("[BattleFighterTopItem]error in SetData, mCurHp is null.");
        mRoot = Transform.Find("root");

        look = ChooseLook(fighter);
        BindLook(look);
        Stand(f);
        BindBuffs();
        (dShowTime, dBeginTime) = (fShowTime, BattleTime);
        ShowFractions(fighter);
        if (damage != null) damage.Value = HpSlider != null ? HpSlider.Value : 0;
        RefreshLook();
        RemoveEvent(fighter);
        AddEvent(fighter);
        // a bar that took its time missed them
        foreach (var effect in fighter.Effect.AllEffects.Values) OnEffectBegin(effect);
        Node.Active = fighter.UnitType != EUnitType.Summon || !fighter.PauseAIShow;
    }

    public void OnHpUpdate()
    {
        if (mFighter == null || mFighter.BindBattleTarget is not { } fighter) return;
        ShowFractions(fighter);
        var wasDead = isReadyDead;
        isReadyDead = HpSlider != null && HpSlider.Value <= 0;
        if (wasDead && !isReadyDead) Node.Active = true;
        Flash();
        if (damage != null) damage.Value = 0;
    }

    /// <summary>A boss whose hit points stand on the panel keeps only its numbers here.</summary>
    public void RefreshLook()
    {
        if (BindSceneObject is not { } fighter) return;
        var hasBar = fighter.Data?.Cfg?.MonsterType != EUnitType.Boss || Manager.View == null || Manager.View.HasBar(fighter);
        look.Show(hasBar);
        BuffRoot.Show(hasBar);
        foreach (var masks in (ReadOnlySpan<string>)["BarMask", "BuffMask"]) mRoot.NodeAt(masks).Show(hasBar);
    }

    public void ShowTag() => Tag.Show(true);

    public void HideTag() => Tag.Show(false);

    public void SetRootShow(bool flag) => mRoot.Show(flag);

    public void ChangeTagLayer(bool isChange) => Node.Layer = Layers.Number(isChange ? "WorldObject" : "3DUI");

    /// <summary>Grey while the fighter takes no part in what the player shall see.</summary>
    public void RefreshPauseView()
    {
        if (Manager.View == null || BindSceneObject is not { } fighter || Manager.GetSceneObject<FighterView>(fighter.Uid) is not { } view) return;
        if (Node.Get<TopBarSetGray>(Reach.AllBelow) is not { } masks) return;
        masks.SetGray(BattleView.Holds(fighter), Manager.View.fighterTopView is { } bars && bars != null ? bars.GetBuffCount(view) : 0);
    }

    /// <summary>Places the bar and lets its clocks run on.</summary>
    public void StepUpdate()
    {
        if (Manager.Pause) return;
        Follow();
        HideWhenOver();
        AdvanceReading();
    }

    protected override void OnFixedStep() => StepUpdate();

    protected override void OnUpdate() => ShowDueNumbers();

    protected override void OnEnable() => TakeUpNumbers();

    protected override void OnDisable() => awaySince = BattleManager.IsBattleRun ? (int?)Manager.Scene?.Frame : null;

    protected override void OnDestroy()
    {
        DamageList.Clear();
        BuffList.Clear();
        ViewItemList.Clear();
        if (BindSceneObject is not null) RemoveEvent(BindSceneObject);
        TimerManager.RemoveTimer(EndFlash); // those of the other bars go on
        (BindSceneObject, mFighter, AI) = (null, null, null);
    }

    /// <summary>The side that the player watches from is the friendly one.</summary>
    private Transform? ChooseLook(Fighter fighter)
    {
        var isFriend = fighter.TeamType == (Manager.IsObserverLeft ? ETeamType.Attacker : ETeamType.Defender);
        var chosen = isFriend ? "BarAtk" : fighter.UnitType == EUnitType.Elite ? "BarDefElite" : "BarDef";
        foreach (var look in (ReadOnlySpan<string>)["BarAtk", "BarDef", "BarDefElite"]) mRoot.NodeAt(look).Show(look == chosen);
        Tag = mRoot.NodeAt(isFriend ? "TagAtk" : "TagDef");
        Tag.Show(false);
        return mRoot != null ? mRoot.Find(chosen) : null;
    }

    private void BindLook(Transform? look)
    {
        damage = look.Part<Slider>("HpSlider/DamageBar");
        shiny = look.Part<Slider>("HpSlider/Shiny");
        shinyBar = look.Part<LumoImage>("HpSlider/Shiny/Fill Area/Fill");
        shiny.Show(false);
        HpSlider = look.Part<Slider>("HpSlider");
        GuardSlider = look.Part<Slider>("GuardSlider");
        VirtualSlider = look.Part<Slider>("VirtualSlider");
        mRectBg = look != null ? look.Find("Background") as UiRect : null;
        MpImage = look.Part<SliderImage>("Func/MpSlider/Image");
        MpLength = Empty(MpImage);
        BindReading(look);
    }

    /// <summary>Gives the length of the fill.</summary>
    private static float Empty(SliderImage? fill)
    {
        if (fill == null) return 0;
        var length = ((UiRect)fill.Transform).Rect.Width;
        fill.OnUpdate(0, length);
        return length;
    }

    private void Stand(FighterView f)
    {
        Transform.SetParent(Manager.TopBarRoot != null ? Manager.TopBarRoot.Transform : f.Transform, keepWorld: false);
        Transform.LocalPosition = StartPlace;
        Transform.LocalScale = new(WorldScale);
        if (mCurBar != null) mCurBar.SizeDelta = BarSize;
        if (MainCamera is { } camera && camera != null) Transform.Rotation = camera.Transform.Rotation;
    }

    private void Follow()
    {
        if (mFighter == null || mFighter.HpFollowPoint == null || mCurBar == null || MainCamera is not { } camera || camera == null) return;
        if (mFighter.Pos == FarAway)
        {
            mCurBar.Position = FarAway;
            return;
        }
        var eye = camera.Transform.Position;
        mCurBar.Rotation = camera.Transform.Rotation;
        mCurBar.Position = eye + Vector3.Normalize(mFighter.HpFollowPoint.Position - eye) * DistanceOf(camera);
    }

    /// <summary>Whole units from the camera, by its field of view alone.</summary>
    private static int DistanceOf(Camera camera)
    {
        var scale = Launcher.Inst != null ? Launcher.Inst.FovScale : 1;
        return (int)(DistanceOfSize / Math.Sin(double.DegreesToRadians(camera.FieldOfView / scale) / 2));
    }

    private void KeepShownFor(double seconds)
    {
        if (dShowTime < seconds) dShowTime = fShowTime;
        dBeginTime = BattleTime;
    }

    private void HideWhenOver()
    {
        if (dShowTime <= 0 || Manager.Scene is not { } scene || scene.Time - dBeginTime < dShowTime) return;
        dShowTime = 0;
        Node.Active = false;
    }
}
