using static BattleDef;

/// <summary>
/// The button of one joint skill. A tap switches between automatic and manual casting; a skill with an aimed area is cast by
/// dragging the button onto the field.
/// </summary>
public sealed partial class JointSkillItem : Component
{
    private const double ShortestRequest = 0.1;
    private const int TooFewPointsText = 11;
    private const string BannerPath = "Images/Battle/Banner/";

    private LumoRawImage? SkillIcon;
    private Node? NormalState, Light, NoSkill, Lock, skillDragArrow, Brief, Auto, Manual, Passive;
    private LumoImage? ForceBG, DragImage;
    private LumoDrag? skillDrag;
    private LumoButton? SKBtn;
    private LumoText? txtBrief;
    private CallBack<Fighter, SkillData, int>? Back;
    private BaseBattle? heard;
    private TeamData? mTeam;
    private Fighter? TeamVirtualFighter;
    private int index, Sp, SkillCost;
    private bool IsLock, bInit;

    // A template that carries the button ready-made brings these along.
    public Node? UseSkillMask, ActiveSkillEff;

    public LumoImage? BG { get; private set; }

    /// <summary>Null for an empty place.</summary>
    public SkillData? GhostSkill { get; private set; }

    /// <summary>When a cast was last asked for.</summary>
    public double LastTime { get; set; }

    private static BattleManager Manager => BattleManager.Inst;

    private static SkillViewBase? Bar => Manager.View != null && Manager.View.SkillView != null ? Manager.View.SkillView : null;

    private static bool IsFree => Bar is { isGM: true };

    /// <param name="index">From 1.</param>
    /// <param name="isSkillChange">The fight goes on: side and switch stay.</param>
    public void SetData(SkillData? skillData, bool isLock, int index, bool isSkillChange, CallBack<Fighter, SkillData, int>? call)
    {
        (GhostSkill, IsLock, this.index, Back) = (skillData, isLock, index, call);
        SkillCost = (int)(skillData?.SPCost ?? 0);
        if (!isSkillChange) TakeSide();
        Init();
        if (!isSkillChange) CreateEff();
        LoadBanner();
        ShowView();
    }

    public void SetSp(int sp) => Sp = sp;

    /// <summary>While another button is dragged, this one takes no input.</summary>
    public void SetJointSkillEnable(bool flag)
    {
        if (DragImage != null) DragImage.Enabled = flag;
    }

    protected override void OnUpdate()
    {
        OnTime();
        EndSilence();
    }

    protected override void OnDisable()
    {
        if (skillDraging) CancelDrag();
        if (silentFrom is not null) GiveSoundsBack();
    }

    protected override void OnDestroy()
    {
        DropEffects();
        heard?.Unhear<AutoGhostSkillSwitch>(EBattleStateView.AutoGhostSkillStateUpdate, OnAutoGhostSkillStateUpdate);
        GhostSkill = null;
    }

    private void TakeSide()
    {
        mTeam = Manager.IsObserverLeft ? Manager.Scene?.Battle.Attackers : Manager.Scene?.Battle.Defenders;
        TeamVirtualFighter = mTeam?.TeamFighter;
        if (!bInit || Manager.Scene is { Frame: 0 }) TakeStoredSwitch(); // a further wave keeps each switch
    }

    private void Init()
    {
        if (heard != Manager.Scene?.Battle)
        {
            heard?.Unhear<AutoGhostSkillSwitch>(EBattleStateView.AutoGhostSkillStateUpdate, OnAutoGhostSkillStateUpdate);
            heard = Manager.Scene?.Battle;
            heard?.Hear<AutoGhostSkillSwitch>(EBattleStateView.AutoGhostSkillStateUpdate, OnAutoGhostSkillStateUpdate);
        }
        // what was true of the skill or the stage before counts no more
        CancelEnabled = true;
        timeNode.Show(false);
        FindGround();
        if (bInit) return;
        bInit = true;
        BG = Transform.Part<LumoImage>("BG");
        SkillIcon = Transform.Part<LumoRawImage>("SkillMask/Skill");
        NormalState = Transform.NodeAt("NormalState");
        Light = Transform.NodeAt("NormalState/Light");
        skillDragArrow = Transform.NodeAt("NormalState/Light/DragArrow");
        NoSkill = Transform.NodeAt("NoSkill");
        Lock = Transform.NodeAt("Lock");
        ForceBG = Transform.Part<LumoImage>("ForceBG");
        skillDrag = Transform.Part<LumoDrag>("Drag");
        DragImage = Transform.Part<LumoImage>("Drag");
        SKBtn = Transform.Part<LumoButton>("SKBtn");
        BindBrief();
        BindTime();
        BindAiming();
        if (!Manager.IsRecord) TakeInput();
        UseSkillMask.Show(false);
        ForceBG.Show(false);
        ShowLight(false);
    }

    private void BindBrief()
    {
        Brief = Transform.NodeAt("Brief");
        txtBrief = Transform.Part<LumoText>("Brief/brief");
        Auto = Transform.NodeAt("Brief/ReleaseMode/Auto");
        Manual = Transform.NodeAt("Brief/ReleaseMode/Manual");
        Passive = Transform.NodeAt("Brief/ReleaseMode/Passive");
    }

    private void TakeInput()
    {
        if (skillDrag != null)
        {
            skillDrag.OnDragBegin = OnDragBegin;
            skillDrag.OnDragMove = OnDragMove;
            skillDrag.OnDragEnd = OnDragEnd;
            skillDrag.OnClick = OnClickHandle;
        }
        if (SKBtn == null) return;
        SKBtn.Clicked.Clear();
        SKBtn.Clicked.Add(OnClickSkill);
    }

    private void ShowView()
    {
        Lock.Show(IsLock);
        SetReleaseMode();
        var cfg = GhostSkill?.Cfg;
        var isActive = cfg is { PassiveGhost: false };
        var isAimed = isActive && cfg!.AttackRange != EAttackRangeType.NoArea;
        skillDragArrow.Show(isAimed);
        skillDrag.Show(isAimed);
        SKBtn.Show(isActive && !isAimed);
        NoSkill.Show(GhostSkill is null && !IsLock);
        Brief.Show(GhostSkill is not null);
        if (SkillIcon != null) SkillIcon.Transform.Parent.Show(GhostSkill is not null);
        if (cfg is null)
        {
            ShowLight(false);
            return;
        }
        if (SkillIcon != null) SkillIcon.LoadImage(cfg.Icon);
        txtBrief.Write(GameUtility.GetLanguageString((int)cfg.Brief));
    }

    private void SetReleaseMode()
    {
        var isPassive = GhostSkill?.Cfg?.PassiveGhost == true;
        Passive.Show(isPassive);
        Auto.Show(GhostSkill is not null && !isPassive && IsAutoJointSkill);
        Manual.Show(GhostSkill is not null && !isPassive && !IsAutoJointSkill);
    }

    /// <summary>Hands the cast to the bar, unless it is too early for it.</summary>
    private void OnClickSkillIcon()
    {
        if (TeamVirtualFighter is null || GhostSkill is null || Clock.Now - LastTime < ShortestRequest) return;
        LastTime = Clock.Now;
        if (cdCur >= 1 && !IsFree || GhostSkill.SPCost < 0) return;
        if (Sp < SkillCost) GameConsole.Warning(GameUtility.GetLanguageString(TooFewPointsText));
        else Back?.Invoke(TeamVirtualFighter, GhostSkill, index);
    }
}
