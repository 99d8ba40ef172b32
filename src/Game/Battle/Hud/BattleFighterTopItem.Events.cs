using static BattleDef;

// What the bar hears of its fighter.
public sealed partial class BattleFighterTopItem
{
    private readonly Subscriptions heard = new();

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
        heard.End();
    }

    private void AddEvent(Fighter fighter)
    {
        heard.Add<long>(fighter, ESceneObjectViewEvent.ChangeMpShow, gain => Tips?.ShowMpChageTips(View, gain));
        heard.Add<long>(fighter, ESceneObjectViewEvent.KillChangeMpShow, gain => Tips?.ShowKillMpChageTips(View, gain));
        heard.Add<int>(fighter, ESceneObjectViewEvent.KillFighter, KillFighter);
        heard.Add<MpChange>(fighter, ETeamEvent.ChangeMp, change => Mp = change.Mp);
        heard.Add(fighter, ESceneObjectViewEvent.DoResumeAnim, () => NotPause = true);
        heard.Add(fighter, ESceneObjectViewEvent.DoPauseAnim, () => NotPause = false);
        heard.Add(fighter, ESceneObjectViewEvent.EffBreak, () => Tips?.ShowBreakTips(View, ""));
        heard.Add<PropChange>(fighter, ESceneObjectViewEvent.Prop, OnPropChange);
        heard.Add(fighter, ESceneObjectViewEvent.OnlyHpChange, OnHpUpdate);
        heard.Add<BaseEffect>(fighter, ESceneObjectViewEvent.EffectBegin, OnEffectBegin);
        heard.Add<BaseEffect>(fighter, ESceneObjectViewEvent.EffectEnd, OnEffectEnd);
        heard.Add<SkillReading>(fighter, ESceneObjectViewEvent.SkillGuide, OnSkillGuide);
        heard.Add(fighter, ESceneObjectViewEvent.SkillEnd, OnSkillEnd);
        heard.Add(fighter, ESceneObjectViewEvent.Dodge, () => Tips?.ShowDodgeTips(View, ""));
        heard.Add(fighter, ESceneObjectViewEvent.Immune, () => Tips?.ShowImmuneTips(View, ""));
        heard.Add<long>(fighter, ESceneObjectViewEvent.Block, loss => Queue(loss, isCrit: true, DamageType.Block));
        heard.Add<long>(fighter, ESceneObjectViewEvent.BlockMax, OnBlockMax);
        heard.Add(fighter, ESceneObjectViewEvent.Kill, OnKill);
        heard.Add<SummonMoment>(fighter, ESceneObjectViewEvent.SummonBegin, OnSummonBegin);
        heard.Add(fighter, ESceneObjectViewEvent.ShowAwaitFighter, () => Node.Active = true);
    }

    private void KillFighter(int streak)
    {
        if (streak > 1) Tips?.ShowKillFighterTips(View, streak);
    }

    /// <summary>A new guard shows its strength at once.</summary>
    private void OnBlockMax(long strength)
    {
        if (strength >= 0) Tips?.ShowBlockTips(View, strength.ToString(), true);
    }

    private void OnSummonBegin(SummonMoment moment)
    {
        if (moment.Summon.UnitType == EUnitType.Summon) Node.Active = true;
    }
}
