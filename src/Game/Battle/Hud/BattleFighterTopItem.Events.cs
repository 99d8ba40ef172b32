using static BattleDef;

// What the bar hears of its fighter.
public sealed partial class BattleFighterTopItem
{
    private (Enum Key, EventCallBack Handler)[]? subscriptions;

    private (Enum Key, EventCallBack Handler)[] Subscriptions => subscriptions ??=
    [
        (ESceneObjectViewEvent.ChangeMpShow, ShowMpChange),
        (ESceneObjectViewEvent.KillChangeMpShow, KillShowMpChange),
        (ESceneObjectViewEvent.KillFighter, KillFighter),
        (ETeamEvent.ChangeMp, OnMpChange),
        (ESceneObjectViewEvent.DoResumeAnim, GuideSliderIsResume),
        (ESceneObjectViewEvent.DoPauseAnim, GuideSliderIsPause),
        (ESceneObjectViewEvent.EffBreak, OnBreak),
        (ESceneObjectViewEvent.Prop, OnPropChange),
        (ESceneObjectViewEvent.OnlyHpChange, OnOnlyHpChange),
        (ESceneObjectViewEvent.EffectBegin, OnEffectBegin),
        (ESceneObjectViewEvent.EffectEnd, OnEffectEnd),
        (ESceneObjectViewEvent.SkillGuide, OnSkillGuide),
        (ESceneObjectViewEvent.SkillEnd, OnSkillEnd),
        (ESceneObjectViewEvent.Dodge, OnDodge),
        (ESceneObjectViewEvent.Immune, OnImmune),
        (ESceneObjectViewEvent.Block, OnBlock),
        (ESceneObjectViewEvent.BlockMax, OnBlockMax),
        (ESceneObjectViewEvent.Kill, OnKill),
        (ESceneObjectViewEvent.SummonBegin, OnSummonBegin),
        (ESceneObjectViewEvent.ShowAwaitFighter, OnShowAwaitFighter),
    ];

    /// <summary>Null when the interface has gone.</summary>
    private static BattleTipsView? Tips => BattleManager.IsBattleRun && Manager.View != null && Manager.View.TipsView != null ? Manager.View.TipsView : null;

    private FighterView? View => BindSceneObject is { } fighter ? Manager.GetSceneObject<FighterView>(fighter.Uid) : null;

    public void RemoveEvent(Fighter? fighter)
    {
        if (fighter is null)
        {
            Log.Error("topitem的fighter是空的");
            return;
        }
        foreach (var (key, handler) in Subscriptions) fighter.RemoveEvent(key, handler);
    }

    private void AddEvent(Fighter fighter)
    {
        foreach (var (key, handler) in Subscriptions) fighter.AddEvent(key, handler);
    }

    private void ShowMpChange(object[] args)
    {
        if (args is [long value, ..]) Tips?.ShowMpChageTips(View, value);
    }

    private void KillShowMpChange(object[] args)
    {
        if (args is [long value, ..]) Tips?.ShowKillMpChageTips(View, value);
    }

    private void KillFighter(object[] args)
    {
        if (args is [int and > 1 and var streak, ..]) Tips?.ShowKillFighterTips(View, streak);
    }

    private void OnBreak(object[] args) => Tips?.ShowBreakTips(View, "");

    private void OnDodge(object[] args) => Tips?.ShowDodgeTips(View, "");

    private void OnImmune(object[] args) => Tips?.ShowImmuneTips(View, "");

    private void OnBlock(object[] args)
    {
        if (args is [long value, ..]) Queue(value, isCrit: true, DamageType.Block);
    }

    /// <summary>A new guard shows its strength at once.</summary>
    private void OnBlockMax(object[] args)
    {
        if (args is [not < 0L and var value, ..]) Tips?.ShowBlockTips(View, value.ToString() ?? "", true);
    }

    private void OnSummonBegin(object[] args)
    {
        if (args is [Fighter { UnitType: EUnitType.Summon }, ..]) Node.Active = true;
    }

    private void OnShowAwaitFighter(object[] args) => Node.Active = true;
}
