using static BattleDef;

// What the bar hears of the battle, of the side and of its fighters.
public abstract partial class SkillViewBase
{
    private const float IconSeconds = 1;

    private readonly Subscriptions heard = new();
    private Node? SkillShow;
    private LumoRawImage? SkillShowImg;

    /// <summary>Seconds between a new bout and its cards.</summary>
    public float DelyTime;

    protected virtual void AddTeamEvent()
    {
        if (mTeam is not { } team) return;
        heard.Add(team.Scene.Battle, EBattleStateView.ActionBegin, NextBout);
        heard.Add<SpChange>(team, ETeamEvent.ChangeSp, ChangeSp);
        heard.Add(team, ETeamEvent.SkillChange, SkillChange);
        heard.Add<TeamSkill>(team.Scene.Battle, EBattleStateView.DoAutoGhostSkill, OnDoAutoGhostSkill);
        heard.Add<TeamSkill>(team.Scene.Battle, EBattleStateView.DoPetSkill, OnDoPetSkill);
        AddEvent();
    }

    protected virtual void AddEvent()
    {
        foreach (var fighter in OwnFighters()) heard.Add<CastStart>(fighter, ESceneObjectViewEvent.SkillStart, UseMasterSkillSucceed);
    }

    protected virtual void RemoveAllEvent()
    {
        TimerManager.RemoveTimer(MasterSkillShowTimer);
        heard.End();
    }

    protected virtual void SkillChange()
    {
        if (BattleManager.IsBattleRun && !Manager.IsDispose && Manager.Scene is { Battle: { BattleOver: false, BattleSettlement: false } }) InitSkill(true);
    }

    protected virtual void NextBout()
    {
        AddEvent();
        GameUtility.DelayRun(this, DelyTime, () => InitSkill(false));
    }

    protected virtual void OnDoAutoGhostSkill(TeamSkill cast)
    {
        if (cast.Side != mTeam?.TeamType) return;
        foreach (var button in JointSkills)
        {
            if (button.GhostSkill is { } own && own.Cfg?.id == cast.Skill.Cfg?.id && own.Cfg?.PassiveGhost != true) button.PlaySkillEff();
        }
    }

    protected virtual void OnDoPetSkill(TeamSkill cast)
    {
        // its flight would cut the picture of a great or joint skill in two
        if (cast.Side != mTeam?.TeamType || Manager.Scene?.Battle.IsInStillFrame() == true) return;
        foreach (var button in PetSkillItems)
        {
            if (button.Data is { } own && own.Cfg?.id == cast.Skill.Cfg?.id) button.PlaySkillEffect();
        }
    }

    protected virtual void UseMasterSkillSucceed(CastStart start)
    {
        if (start.Cast.Data is { SkillPos: ESkillType.MasterSkill } skill) DoMasterSkillShow(skill);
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
