using static BattleDef;

/// <summary>The panel of a boss: hit points in layers, the charge of its skill, its effects and its skills.</summary>
public sealed partial class BossView : Component
{
    private TeamData? mTeam;
    private BossBuffs buffs = new(null);
    private (Enum Key, EventCallBack Handler)[]? subscriptions;

    public Fighter? BindSceneObject { get; set; }

    private static BattleManager Manager => BattleManager.Inst;

    private (Enum Key, EventCallBack Handler)[] Subscriptions => subscriptions ??=
    [
        (ESceneObjectViewEvent.Kill, OnKill),
        (ESceneObjectViewEvent.DoResumeAnim, GuideSliderIsResume),
        (ESceneObjectViewEvent.DoPauseAnim, GuideSliderIsPause),
        (ESceneObjectViewEvent.Prop, OnPropChange),
        (ESceneObjectViewEvent.SkillGuide, OnSkillGuide),
        (ESceneObjectViewEvent.SkillEnd, OnSkillEnd),
        (ESceneObjectViewEvent.EffectBegin, buffs.OnEffectBegin),
        (ESceneObjectViewEvent.EffectEnd, buffs.OnEffectEnd),
    ];

    public void Show(bool show)
    {
        Node.Active = show;
        if (!show) return;
        HpSlider.Show(true);
        GuideSlider.Show(true);
        buffs.Show();
        if (HpLayerTxt != null) HpLayerTxt.Enabled = true;
    }

    /// <summary>Looks for the boss among the enemies; without one the panel hides.</summary>
    public void ReStart()
    {
        var boss = Array.Find(Manager.Scene?.Battle.Defenders?.AllFighters ?? [],
            foe => foe?.UnitType == EUnitType.Boss && Transform.Find(foe.Uid.ToString()) is null);
        if (boss is not null) SetData(boss);
        Node.Active = boss is not null;
        GuideSlider.Show(false);
    }

    public void SetData(Fighter owner)
    {
        StopHearing();
        BindSceneObject = owner;
        AI = owner.AI;
        mTeam = owner.Scene.Battle.GetTeamData(owner.TeamType);
        mTeam?.Scene.Battle.AddEvent(EBattleStateView.ActionBegin, OnNext);
        if (Transform.Find("SkillRoot") is { } icons)
        {
            for (var i = icons.ChildCount - 1; i >= 0; i--) FPoolManager.Instance.PutInPool(icons.Child(i));
        }
        BossSkillIcons.Spawn(this, owner, owner.Data?.Cfg?.MonsterSkills);
        Init();
    }

    public void SetBuff(int iActived) => buffs.SetBuff(iActived);

    protected override void OnCreate()
    {
        buffs = new(Transform.Find("BuffRoot"));
        BindHealth();
        BindReading();
        ReStart();
    }

    protected override void OnFixedStep() => AdvanceReading();

    protected override void OnDestroy()
    {
        StopHearing();
        buffs.Clear();
        (BindSceneObject, mTeam, AI) = (null, null, null);
    }

    private void OnNext(object[] args) => Init();

    /// <summary>Also for each new bout.</summary>
    private void Init()
    {
        if (BindSceneObject is not { } boss) return;
        var card = boss.Data?.Cfg?.CardID ?? 0;
        if (ConfigManager.Instance.GetConfigFromDic<card_cfg>(card) is null) Log.Error($"[BattleFighterTitle]Have no card id {card}");
        RemoveEvent();
        foreach (var (key, handler) in Subscriptions) boss.AddEvent(key, handler);
        SetLayers(boss);
    }

    private void RemoveEvent()
    {
        foreach (var (key, handler) in Subscriptions) BindSceneObject?.RemoveEvent(key, handler);
    }

    private void StopHearing()
    {
        mTeam?.Scene.Battle.RemoveEvent(EBattleStateView.ActionBegin, OnNext);
        RemoveEvent();
    }
}
