using static BattleDef;

/// <summary>
/// The player's skills: a card for each hero, the buttons of the side's joint and pet skills, and the points that these cost.
/// The cards stand in the world before the camera, the rest lies on the battle's interface. Taps become commands of the battle.
/// </summary>
public abstract partial class SkillViewBase : Component
{
    private const float HiddenBelow = 1024, SlideSeconds = 0.2f, FirstPlacement = 0.01f;
    private const long SpEffectRow = 8;

    protected TeamData? mTeam;
    protected Transform? SkillGroup;
    protected Node? SkillCancel;

    private Transform? JointSkillGroup, PetSkillGroup;
    private Camera? FollowCamera;
    private Vector3 ShowPos, HidPos;
    private bool hasStarted;

    /// <summary>For developers: skills cost nothing.</summary>
    public bool isGM { get; protected set; }

    protected static BattleManager Manager => BattleManager.Inst;

    /// <summary>The cards' template.</summary>
    protected virtual string GroupPath => "ui/battle/battleskillprefab";

    /// <summary>Puts the cards before the camera, so that they fill the same part of every picture.</summary>
    /// <param name="cam">Null: the one given before, else the main camera.</param>
    public void SetViewPos(Camera? cam)
    {
        const float below = 0.55f, distance = 15.1f, sineOfDesign = 0.17364818f;
        if (cam != null) FollowCamera = cam;
        if (SkillGroup == null) return;
        var camera = FollowCamera != null ? FollowCamera : GraphicsManager.Instance != null ? GraphicsManager.Instance.MainCamera : Camera.Main;
        SkillGroup.Show(true);
        if (camera == null) return;
        var (design, picture) = (camera.FieldOfView, 1f);
        if (Launcher.Inst is { } launcher && launcher != null && launcher.ScreenSize.Y > launcher.DefaultSize.Y)
            (design, picture) = (camera.FieldOfView / launcher.FovScale, launcher.DefaultSize.Y / launcher.ScreenSize.Y);
        var closeness = Half(design, Math.Sin) / sineOfDesign;
        // Between the bars of a narrow window the cards are as large in the picture as anywhere.
        var away = distance / closeness * Half(design, Math.Tan) / Half(camera.FieldOfView, Math.Tan) / picture;
        SkillGroup.Rotation = camera.Transform.Rotation;
        SkillGroup.Position = camera.ViewportToWorld(new(0.5f, 0.5f - below * picture, away));
        if (SkillGroup.Find("root") is { } root) root.LocalScale = new(1, 1, 1 / closeness);
    }

    /// <summary>Before the camera leaves its place for the entrance: cards that still wait for theirs would come too near.</summary>
    public void PlaceNow()
    {
        if (SkillGroup == null) return;
        TimerManager.RemoveTimer(PlaceFirst);
        PlaceFirst();
    }

    private static float Half(float degrees, Func<double, double> function) => (float)function(double.DegreesToRadians(degrees / 2));

    public virtual void ReStart()
    {
        RemoveAllEvent();
        DropIcon(); // nobody would hide the former fight's
        (IdleTime, fadedFrom) = (0, 0);
        mTeam = Manager.Scene?.Battle.Attackers;
        RefreshAllFighterDic();
        foreach (var card in AllItem) card.ReStart();
        foreach (var pet in PetSkillItems) pet.HidePet();
        InitSkill(false);
        AddTeamEvent();
    }

    /// <summary>The side leaves the field.</summary>
    public virtual void Exit()
    {
        if (SkillGroup != null && SkillGroup.Node.Get<Animator>() is { } animator) animator.SetParameter("cou", 1);
        JointSkillGroup.Show(false);
    }

    public virtual void ShowView(bool IsHid) => Transform.Move(IsHid ? HidPos : ShowPos, SlideSeconds).Eased(Ease.Linear);

    public virtual void ShowShillCancel() => SkillCancel.Show(true);

    public virtual void HideShillCancel() => SkillCancel.Show(false);

    public virtual void ShowJointSkill() => JointSkillGroup.Show(true);

    public virtual void HideJointSkill() => JointSkillGroup.Show(false);

    public virtual void SetPetSkillActive(bool active) => PetSkillGroup.Show(active);

    protected override void OnCreate()
    {
        var group = Manager.BattleUsualRoot;
        FPoolManager.Instance.LoadObjectFromPool(GroupPath, group, (_, cards) =>
        {
            if (cards == null) return;
            if (this == null) FPoolManager.Instance.PutInPool(cards, Def.Pool_Battle_Usually);
            else Take(cards);
        }, Def.Pool_Battle_Usually);
    }

    protected override void OnStart()
    {
        hasStarted = true;
        InitSkill(false);
    }

    protected override void OnLateUpdate() => ShowProgress();

    protected override void OnDestroy()
    {
        RemoveAllEvent();
        TimerManager.RemoveTimer(PlaceFirst);
        mTeam = null;
        foreach (var card in AllItem)
        {
            if (card != null) card.DestroyNow();
        }
        AllItem.Clear();
        JointSkills.Clear();
        PetSkillItems.Clear();
        AllFighterIndex.Clear();
        if (SkillGroup != null && FPoolManager.Instance is { } pools) pools.PutInPool(SkillGroup, Def.Pool_Battle_Usually);
        SkillGroup = null;
    }

    /// <summary>The cards are there: the bar can begin.</summary>
    protected virtual void Take(Transform cards)
    {
        cards.Show(false);
        SkillGroup = cards;
        TimerManager.AddTimer(FirstPlacement, PlaceFirst, once: true, ignoreScale: false, 0);
        mTeam = Manager.IsObserverLeft ? Manager.Scene?.Battle.Attackers : Manager.Scene?.Battle.Defenders;
        ShowPos = Transform.Position;
        HidPos = ShowPos - new Vector3(0, HiddenBelow, 0);
        AddTeamEvent();
        InitUi();
        if (Manager.Scene?.msgBattleMsgCur is { } fight && Manager.IsBattleTypeHideJointSkill((EBattleType)fight.fight_type)) HideJointSkill();
        if (hasStarted) InitSkill(false);
    }

    protected virtual void PlaceFirst() => SetViewPos(null);

    protected virtual void InitUi()
    {
        SkillCancel = Transform.NodeAt("SkillCancel");
        JointSkillGroup = Transform.Find("JointSkillGroup");
        PetSkillGroup = Transform.Find("PetSkillGroup");
        BindSp(JointSkillGroup);
        BindShow();
        RefreshAllFighterDic();
        SkillCancel.Show(false);
        CreateEff();
    }

    private void CreateEff()
    {
        if (JointSkillGroup == null || ConfigManager.Instance.GetConfigFromDic<fight_effect_cfg>(SpEffectRow) is not { Path: { Length: > 0 } path }) return;
        FPoolManager.Instance.LoadObjectFromPool(path, JointSkillGroup.Find("BG/Eff"), (_, effect) =>
        {
            if (effect == null) return;
            effect.Node.GetOrAdd<UIParticleOrderChange>();
            effect.Centre();
            effect.LocalRotation = Quaternion.Identity;
            ChangeMaterials(effect.Node);
        });
    }

    /// <summary>What belongs to the interface stays bright while the battle is dimmed.</summary>
    protected virtual void ChangeMaterials(Node obj) => CommonEffect.Instance.SetEffectBright(obj, true);
}
