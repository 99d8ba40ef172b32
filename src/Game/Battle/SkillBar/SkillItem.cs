/// <summary>
/// A hero's card: face, stars, hit points, energy and the way to the next master skill. When that is ready the card rises;
/// a tap casts it.
/// </summary>
public sealed partial class SkillItem : Component
{
    private const string Release = "a_BattleCards_release", Active = "a_BattleCards_active", Loop = "a_BattleCards_loop";
    private const float AfterTap = 0.2f;

    private static readonly Vector3 Raised = new(0, 13.67f, -20);

    private bool bInit, isCardUp, isUseSkill, IsGM;
    private Fighter? fighter;
    private List<SkillData>? skillDataList;
    private CallBack<Fighter>? Back;
    private Animator? animator;
    private Routine? routine, useSkillRoutine;
    private float aniTime, cardUpAniTime;
    private Transform? rootTrans, rootCard;
    private Node? iconMaskRoot, die, Lock, AwaitBg, ForceBG;
    private LumoRawImage? iconImg, iconJuese1;

    // A template that carries the card ready-made brings these along.
    public float useSkillEffAniTime;
    public LumoImage? effectNode;
    public Node? UseSkillUI, UseSkillEff, DeSkillEff, DeUseSkillEff;

    private static BattleManager Manager => BattleManager.Inst;

    private bool IsEmpty => fighter is null || skillDataList is not { Count: > 0 };

    public Fighter? GetFighter() => fighter;

    public void GM() => IsGM = !IsGM;

    /// <param name="isSkillChange">The card keeps its pose.</param>
    /// <param name="call">Null keeps the former one.</param>
    public void SetData(Fighter? fighter, List<SkillData>? skills, int index, bool isSkillChange, CallBack<Fighter>? call)
    {
        Init();
        if (!isSkillChange) ResetRootPos();
        heard.End();
        var isAnother = !ReferenceEquals(fighter, this.fighter);
        (this.fighter, skillDataList, Cost) = (fighter, skills, 0);
        if (isAnother) EndCast();
        if (!isSkillChange) isWished = false;
        if (isAnother && SkillUpEffActive) EndSkillUp(); // the end of his effect is not heard any more
        Back = call ?? Back;
        if (!IsEmpty) ShowHero(fighter!);
        else DropExtra();
        Lock.Show(fighter is null);
        iconMaskRoot.Show(fighter is not null);
        RefreshForce();
        OnTime();
        OnCdClear();
        SetDie(fighter is { IsDie: true });
        AddEvent(fighter);
    }

    /// <summary>The battle starts over.</summary>
    public void ReStart()
    {
        if (CurEff != null)
        {
            CurEff.Active = false;
            MoveRoot(false);
        }
        UseSkillEff.Show(false);
        EndCast();
        (IsForce, CurState, isWished) = (false, null, false);
        ForceBG.Show(false);
        MpHandle.Show(true);
    }

    /// <summary>The hero has not come yet.</summary>
    public void ShowAwaitBg(bool active)
    {
        Init();
        AwaitBg.Show(active);
    }

    public void SetLock(bool bl)
    {
        if (Lock == null) return;
        Lock.Active = bl;
        iconMaskRoot.Show(!bl);
    }

    public void OnDispose()
    {
        heard.End();
        Icon?.Clicked.Remove(OnClickSkillIcon); // the card goes back to its pool and serves the next battle
        ResetRootPos();
        if (animator != null) animator.Enabled = false;
        StopRoutine(routine);
        StopRoutine(useSkillRoutine);
        (routine, useSkillRoutine) = (null, null);
        DropEffects();
        (fighter, skillDataList, CurState) = (null, null, null);
    }

    private LumoButton? Icon => iconMaskRoot != null ? iconMaskRoot.Transform.Part<LumoButton>("Click") : null;

    protected override void OnCreate() => Init();

    protected override void OnUpdate()
    {
        if (isDeadShown && fighter is { IsDie: false }) Revive();
        OnTime();
        if (isWished) AskAgain();
    }

    protected override void OnDestroy() => OnDispose();

    private void Init()
    {
        if (bInit) return;
        bInit = true;
        rootTrans = Transform.Find("root");
        rootCard = rootTrans != null ? rootTrans.Find("card") : null;
        if (rootCard == null) return;
        iconMaskRoot = rootCard.NodeAt("IconMask");
        iconImg = rootCard.Part<LumoRawImage>("juese");
        iconJuese1 = rootCard.Part<LumoRawImage>("Content/juese1");
        die = rootCard.NodeAt("Content/die");
        Lock = rootCard.NodeAt("Content/Lock");
        AwaitBg = rootCard.NodeAt("Content/imgAwait");
        ForceBG = rootCard.NodeAt("Content/ForceEffBG");
        BindBars(rootCard);
        BindQuality(rootCard);
        BindTime(rootCard);
        MpHandle.Show(true); // the card before it may have been full
        foreach (var hidden in (ReadOnlySpan<Node?>)[Lock, ForceBG, UseSkillUI, die]) hidden.Show(false);
        iconJuese1.Show(false);
        iconImg.Show(false);
        effectNode.Show(false);
        CreateEffect(rootCard);
        BindAnimation(rootCard);
    }

    private void ShowHero(Fighter hero)
    {
        var id = hero.Data?.Cfg?.CardID ?? 0;
        var card = ConfigManager.Instance.GetConfigFromDic<card_cfg>(id);
        if (card is null) Log.Error($"[SkillItem]Have no card id {id}");
        if (!Manager.IsRecord && Icon is { } icon)
        {
            icon.Clicked.Add(OnClickSkillIcon);
            icon.IgnoreClickInterval = true; // several cards may glow at once
        }
        RefreshHpAndGuard();
        Mp = hero.Mp;
        SetExtra(hero);
        ShowPortrait(hero, card);
        ShowQuality(hero);
    }

    private void ShowPortrait(Fighter hero, card_cfg? card)
    {
        if (card is not { SkillPortrait: { Length: > 0 } name }) return;
        if (hero.SkinSid != 0 && hero.SkinIndex == 0) Manager.SetSkinIndex(hero, card);
        if (hero.SkinSid != 0 && hero.SkinIndex > 0) name = $"{name}_{hero.SkinSid}";
        if (iconImg != null)
        {
            iconImg.LoadImage(name);
            iconImg.Show(true);
        }
        if (iconJuese1 != null) iconJuese1.LoadImage(name + "_out");
    }

    private void OnClickSkillIcon()
    {
        if (isWished || Manager.DisableClick || !MayCast() || Back is null) return;
        if (MustWait) isWished = true;
        else Ask();
        GameUtility.DelayRun(this, AfterTap, () =>
        {
            OnTime();
            OnCdClear();
        });
    }
}
