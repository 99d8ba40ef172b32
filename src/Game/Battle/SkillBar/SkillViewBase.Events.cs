using static BattleDef;

// What the bar hears of the battle, of the side and of its fighters.
public abstract partial class SkillViewBase
{
    private const float IconSeconds = 1, JointSeconds = 1.5f, FadeSeconds = 0.5f;

    private readonly Subscriptions heard = new();
    private Node? SkillShow;
    private LumoRawImage? SkillShowImg;

    /// <summary>The cast whose icon was last asked for.</summary>
    private CastBehavior? announced;

    /// <summary>The icon may still be on its way, but nobody shall see it.</summary>
    private bool isIconDropped;

    /// <summary>The battle frame from which on the picture of the last joint or great skill has faded.</summary>
    private long fadedFrom;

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
        foreach (var fighter in OwnFighters())
        {
            heard.Add<CastStart>(fighter, ESceneObjectViewEvent.SkillStart, UseMasterSkillSucceed);
            heard.Add<FighterSkill>(fighter, ESceneObjectViewEvent.SkillEnd, OnSkillEnd);
        }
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
        if (cast.Skill.Cfg?.PassiveGhost != true) KeepPicture(JointSeconds);
        foreach (var button in JointSkills)
        {
            if (button.GhostSkill is { } own && own.Cfg?.id == cast.Skill.Cfg?.id && own.Cfg?.PassiveGhost != true) button.PlaySkillEff();
        }
    }

    protected virtual void OnDoPetSkill(TeamSkill cast)
    {
        if (cast.Side != mTeam?.TeamType) return;
        var isFlying = !IsPictureOn(); // it would cut the picture of a great or joint skill in two
        foreach (var button in PetSkillItems)
        {
            if (button.Data is not { } own || own.Cfg?.id != cast.Skill.Cfg?.id) continue;
            if (isFlying) button.PlaySkillEffect();
            else button.ThrowSparks();
        }
    }

    protected virtual void UseMasterSkillSucceed(CastStart start)
    {
        if (start.Cast.Data is not { SkillPos: ESkillType.MasterSkill } skill) return;
        announced = start.Cast;
        DoMasterSkillShow(skill);
    }

    private void OnSkillEnd(FighterSkill cast)
    {
        if (cast.Skill is not { SkillPos: ESkillType.MasterSkill }) return;
        KeepPicture(FadeSeconds);
        if (announced is { Trigger.IsSkillOver: false } && ReferenceEquals(announced.BindSceneObject, cast.Fighter)) DropIcon(); // it was broken off
    }

    private void KeepPicture(float seconds) => fadedFrom = Math.Max(fadedFrom, (Manager.Scene?.Frame ?? 0) + (long)(seconds / FrameDelta));

    /// <summary>From the beginning of a great or joint skill until what it has set off has faded.</summary>
    private bool IsPictureOn()
    {
        if (Manager.Scene is not { } scene) return false;
        if (scene.Battle.IsInStillFrame() || scene.Frame < fadedFrom) return true;
        foreach (var fighter in OwnFighters())
        {
            if (fighter.RunningBehavior is SkillBehavior { Data.SkillPos: ESkillType.MasterSkill }) return true;
        }
        return false;
    }

    /// <summary>The icon of a master skill that has just begun.</summary>
    protected virtual void DoMasterSkillShow(SkillData skillData)
    {
        if (SkillShowImg == null || skillData.Cfg?.Icon is not { Length: > 0 } icon) return;
        DropIcon();
        isIconDropped = false;
        SkillShowImg.LoadImage(icon, image =>
        {
            if (image == null || isIconDropped) return;
            SkillShow.Show(true);
            image.SetNativeSize();
            TimerManager.RemoveTimer(MasterSkillShowTimer);
            TimerManager.AddTimer(IconSeconds, MasterSkillShowTimer, once: true, ignoreScale: false, 0);
        });
    }

    protected virtual void MasterSkillShowTimer() => SkillShow.Show(false);

    private void DropIcon()
    {
        isIconDropped = true;
        TimerManager.RemoveTimer(MasterSkillShowTimer);
        SkillShow.Show(false);
    }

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
