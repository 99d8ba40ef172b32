using static BattleDef;

// What the bar hears of the battle, of the side and of its fighters.
public abstract partial class SkillViewBase
{
    private const float IconSeconds = 1;

    private Node? SkillShow;
    private LumoRawImage? SkillShowImg;

    /// <summary>Seconds between a new bout and its cards.</summary>
    public float DelyTime;

    protected virtual void AddTeamEvent()
    {
        if (mTeam is not { } team) return;
        team.Scene.Battle.AddEvent(EBattleStateView.ActionBegin, NextBout);
        team.AddEvent(ETeamEvent.ChangeSp, ChangeSp);
        team.AddEvent(ETeamEvent.SkillChange, SkillChange);
        team.Scene.Battle.AddEvent(EBattleStateView.DoAutoGhostSkill, OnDoAutoGhostSkill);
        team.Scene.Battle.AddEvent(EBattleStateView.DoPetSkill, OnDoPetSkill);
        AddEvent();
    }

    protected virtual void AddEvent()
    {
        foreach (var fighter in OwnFighters()) fighter.AddEvent(ESceneObjectViewEvent.SkillStart, UseMasterSkillSucceed);
    }

    protected virtual void RemoveAllEvent()
    {
        TimerManager.RemoveTimer(MasterSkillShowTimer);
        if (mTeam is not { } team) return;
        team.RemoveEvent(ETeamEvent.ChangeSp, ChangeSp);
        team.RemoveEvent(ETeamEvent.SkillChange, SkillChange);
        foreach (var fighter in OwnFighters()) fighter.RemoveEvent(ESceneObjectViewEvent.SkillStart, UseMasterSkillSucceed);
        if (team.Scene.Battle is not { } battle) return;
        battle.RemoveEvent(EBattleStateView.ActionBegin, NextBout);
        battle.RemoveEvent(EBattleStateView.DoAutoGhostSkill, OnDoAutoGhostSkill);
        battle.RemoveEvent(EBattleStateView.DoPetSkill, OnDoPetSkill);
    }

    protected virtual void SkillChange(object[] args)
    {
        if (BattleManager.IsBattleRun && !Manager.IsDispose && Manager.Scene is { Battle: { BattleOver: false, BattleSettlement: false } }) InitSkill(true);
    }

    protected virtual void NextBout(object[] args)
    {
        AddEvent();
        GameUtility.DelayRun(this, DelyTime, () => InitSkill(false));
    }

    protected virtual void OnDoAutoGhostSkill(object[] args)
    {
        if (args is not [ETeamType side, SkillData skill, ..] || side != mTeam?.TeamType) return;
        foreach (var button in JointSkills)
        {
            if (button.GhostSkill is { } own && own.Cfg?.id == skill.Cfg?.id && own.Cfg?.PassiveGhost != true) button.PlaySkillEff();
        }
    }

    protected virtual void OnDoPetSkill(object[] args)
    {
        if (args is not [ETeamType side, SkillData skill, ..] || side != mTeam?.TeamType) return;
        foreach (var button in PetSkillItems)
        {
            if (button.Data is { } own && own.Cfg?.id == skill.Cfg?.id) button.PlaySkillEffect();
        }
    }

    protected virtual void UseMasterSkillSucceed(object[] args)
    {
        if (args is [_, SkillBehavior { Data: { SkillPos: ESkillType.MasterSkill } skill }, ..]) DoMasterSkillShow(skill);
    }

    /// <summary>The icon of a master skill that has just begun.</summary>
    protected virtual void DoMasterSkillShow(SkillData skillData)
    {
        if (SkillShowImg == null || skillData.Cfg?.Icon is not { Length: > 0 } icon) return;
        SkillShow.Show(false);
        TimerManager.RemoveTimer(MasterSkillShowTimer);
        SkillShowImg.LoadImage(icon, image =>
        {
            if (image == null) return;
            SkillShow.Show(true);
            image.SetNativeSize();
            TimerManager.RemoveTimer(MasterSkillShowTimer);
            TimerManager.AddTimer(IconSeconds, MasterSkillShowTimer, once: true, ignoreScale: false, 0);
        });
    }

    protected virtual void MasterSkillShowTimer() => SkillShow.Show(false);

    private void BindShow()
    {
        SkillShow = Transform.NodeAt("SkillShow");
        SkillShowImg = Transform.Part<LumoRawImage>("SkillShow/SkillShowImg");
    }

    /// <summary>Those who fight, then those who wait.</summary>
    private IEnumerable<Fighter> OwnFighters()
    {
        foreach (var fighter in mTeam?.AllFighters ?? [])
        {
            if (fighter is not null) yield return fighter;
        }
        foreach (var waiting in mTeam?.AwaitFighters.Values ?? Enumerable.Empty<Fighter[]>())
        {
            foreach (var fighter in waiting)
            {
                if (fighter is not null) yield return fighter;
            }
        }
    }
}
