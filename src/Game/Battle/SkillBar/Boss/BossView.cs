using static BattleDef;

/// <summary>The panel of a boss: hit points in layers, the charge of its skill, its effects and its skills.</summary>
public sealed partial class BossView : Component
{
    private TeamData? mTeam;
    private BossBuffs buffs = new(null);
    private readonly Subscriptions heard = new();

    public Fighter? BindSceneObject { get; set; }

    private static BattleManager Manager => BattleManager.Inst;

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
        var boss = FindBoss();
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
        mTeam?.Scene.Battle.Hear(EBattleStateView.ActionBegin, Init);
        BossSkillIcons.Replace(this, owner);
        Init();
        buffs.Follow(owner);
        NotPause = true;
        OnSkillEnd();
        if (owner.Data is { } data) SetHp(data[EFightProp.Hp], 0);
        if (Manager.View != null) Manager.View.RefreshBossBars();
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

    private Fighter? FindBoss() => Array.Find(Manager.Scene?.Battle.Defenders?.AllFighters ?? [],
        foe => foe is { UnitType: EUnitType.Boss, IsDie: false } && Transform.Find(foe.Uid.ToString()) is null);

    /// <summary>The next one that stands takes the panel over.</summary>
    private void OnDie()
    {
        if (BindSceneObject is { IsDie: true } && FindBoss() is { } next) SetData(next);
    }

    /// <summary>Also for each new bout.</summary>
    private void Init()
    {
        if (BindSceneObject is not { Data.Cfg.CardID: var card } boss) return; // the one of a battle that starts over has gone
        if (ConfigManager.Instance.GetConfigFromDic<card_cfg>(card) is null) Log.Error($"[BattleFighterTitle]Have no card id {card}");
        heard.End();
        heard.Add(boss, ESceneObjectViewEvent.Kill, OnKill);
        heard.Add(boss, ESceneObjectViewEvent.Die, OnDie);
        heard.Add(boss, ESceneObjectViewEvent.DoResumeAnim, () => NotPause = true);
        heard.Add(boss, ESceneObjectViewEvent.DoPauseAnim, () => NotPause = false);
        heard.Add<PropChange>(boss, ESceneObjectViewEvent.Prop, OnPropChange);
        heard.Add<SkillReading>(boss, ESceneObjectViewEvent.SkillGuide, OnSkillGuide);
        heard.Add(boss, ESceneObjectViewEvent.SkillEnd, OnSkillEnd);
        heard.Add<BaseEffect>(boss, ESceneObjectViewEvent.EffectBegin, buffs.OnEffectBegin);
        heard.Add<BaseEffect>(boss, ESceneObjectViewEvent.EffectEnd, buffs.OnEffectEnd);
        SetLayers(boss);
    }

    private void StopHearing()
    {
        mTeam?.Scene.Battle.Unhear(EBattleStateView.ActionBegin, Init);
        heard.End();
    }
}
