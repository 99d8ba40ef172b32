using static BattleDef;

// What the lessons ask for, by number. Positive numbers come from the scripts, negative ones from the battle itself.
public sealed partial class BattleGuideManager
{
    private const long monsterGroupId_1_1 = 501000110, monsterGroupIdAfk1_6 = 502010610, jointSkillAfk1_6 = 124211000, dragTargetId = 502010614;
    private const long summonerAIdXuZhang = 501000141, heroAIdXuZhang = 501000142, summonerBIdXuZhang = 501000143, heroBIdXuZhang = 501000144;
    private const long casterIdXuZhang = 501000138, casterSkillId = 141019100, fullMpFighterId = 501010233, fullMpFighterId2 = 113150000, dragTargetSkill = 141023000;

    private const int HideFirstHero = -1, HideFirstCard = -2, HideJointSkills = -3, PresetCoolDowns = -4, HideSecondHero = -11, HideSecondCard = -12;
    private const int DragJointSkill = 10075, PauseFight = 10079, ResumeFight = 10080, FillSp = 10555, RevealHeroes = 20111, ShowJointSkills = 20116,
        LetEnemyCast = 20126, FillMp = 20206, FillAllMp = 20306;

    private const float CardDelay = 0.04f, ShowTime = 2.5f, ShowRest = 0.5f, ResumeDelay = 2, GiftDelay = 4;
    private const double JointCoolDown = 7;
    private const long Gift = 500;
    private static readonly QVVector3d FarAway = new(1000, 0, 0);
    private static readonly Vector3 DragOffset = new(0, 0, -2);

    private readonly List<int> lstCallJoint = [];
    private QVVector3d heroAPos, heroBPos;
    private SkillItem? heroASkillItem, heroBSkillItem;

    /// <summary>What a lesson does later ends with its battle.</summary>
    private void Later(float seconds, CallBack step) => GameUtility.DelayTimeExcute(seconds, () =>
    {
        if (BattleManager.IsBattleRun && ReferenceEquals(BattleManager.Inst.battleGuideManager, this)) step();
    });

    private static SkillViewBase? SkillBar => BattleManager.Inst.View is { } view && view != null && view.SkillView != null ? view.SkillView : null;

    public void DoCustomGuide(int guideId)
    {
        switch (guideId)
        {
            case HideFirstHero: Hide(heroAIdXuZhang, ref heroAPos); break;
            case HideSecondHero: Hide(heroBIdXuZhang, ref heroBPos); break;
            case HideFirstCard: BeginWithoutFirstHero(); break;
            case HideSecondCard:
                Later(CardDelay, () => heroBSkillItem = HideCard(heroBIdXuZhang));
                KeepBar(heroBIdXuZhang);
                break;
            case HideJointSkills: ShowJointBar(false); break;
            case PresetCoolDowns: Preset(); break;
            case DragJointSkill: LeadDrag(); break;
            case PauseFight: BattleManager.Inst.Pause = true; break;
            case ResumeFight: BattleManager.Inst.Pause = false; break;
            case FillSp: FillSkillPoints(); break;
            case RevealHeroes: Reveal(); break;
            case ShowJointSkills when SkillBar is not null:
                ShowJointBar(true);
                FillSkillPoints();
                break;
            case LetEnemyCast: Cast(); break;
            case FillMp: Fill(Find(fullMpFighterId)); break;
            case FillAllMp:
                Fill(Find(fullMpFighterId2));
                foreach (var fighter in World?.Battle.Defenders?.AllFighters ?? []) Fill(fighter);
                break;
        }
    }

    private static Fighter? Find(long monsterId) => BattleManager.Inst.GetFighter(monsterId);

    private static FighterView? ViewOf(Fighter? fighter) => fighter is not null && BattleManager.Inst.GetSceneObject<FighterView>(fighter.Uid) is { } view && view != null ? view : null;

    private static void Fill(Fighter? fighter) => fighter?.SetMp(fighter.MaxMp, false);

    private static void FillSkillPoints()
    {
        if (World?.Battle.Attackers is { } team) team.SetSP(team.MaxSp, false);
    }

    private static void ShowJointBar(bool isShown)
    {
        if (SkillBar is not { } bar) return;
        if (isShown) bar.ShowJointSkill();
        else bar.HideJointSkill();
    }

    private static void Hide(long hero, ref QVVector3d place)
    {
        if (Find(hero) is not { } fighter) return;
        fighter.Data.SetInitProp(EFightProp.Hp, 0);
        place = fighter.Trans.Pos;
        fighter.SetPos(FarAway, true);
    }

    private static SkillItem? HideCard(long hero)
    {
        if (SkillBar?.GetSkillItem(hero) is not { } card || card == null) return null;
        card.Node.Active = false;
        return card;
    }

    /// <summary>A hidden hero has no hit points, but must not lose the bar.</summary>
    private static void KeepBar(long hero)
    {
        if (BattleManager.Inst.View is { } ui && ui != null && ui.fighterTopView != null && ViewOf(Find(hero)) is { } view && ui.fighterTopView.GetFighterTopItem(view) is { } bar && bar != null)
            bar.isReadyDead = false;
    }

    private void BeginWithoutFirstHero()
    {
        ShowJointBar(false);
        Later(CardDelay, () => heroASkillItem = HideCard(heroAIdXuZhang));
        if (World is { } world)
            world.Cmd.PushCmd(new SetAutoSkillCmd { fighterAiSkillState = FighterAiSkillState.MasterSkill, teamType = ETeamType.Attacker }, world.Frame + 1, true);
        KeepBar(heroAIdXuZhang);
    }

    private static void Preset()
    {
        if (World?.Battle.Attackers?.TeamFighter?.Data.FindSkill(jointSkillAfk1_6) is { } joint) joint.SkillCD = JointCoolDown;
        if (Find(dragTargetId)?.Data.FindSkill(dragTargetSkill) is { } skill) skill.SkillCD = 0;
    }

    private static void Cast()
    {
        if (World is not { } world || Find(casterIdXuZhang) is not { } caster) return;
        foreach (var skill in caster.Data.Skills1)
        {
            if (skill?.Cfg?.id != casterSkillId) continue;
            world.UpdateDist();
            world.Cmd.PushCmd(new UseSkillCmd { ExecutorUid = caster.Uid, SkillSid = casterSkillId }, 1, false);
        }
    }

    private void LeadDrag()
    {
        BattleManager.Inst.Pause = true;
        if (SkillBar?.GetJointSkillItem(jointSkillAfk1_6) is not { } item || item == null || ViewOf(Find(dragTargetId)) is not { } target) return;
        item.GuideSetDragPos(DragJointSkill, target.Transform.Position + DragOffset);
        item.GuideDisableCancelOnce();
        CallJointScreenPos(DragJointSkill, item, target);
    }

    private void CallJointScreenPos(int guideId, JointSkillItem item, FighterView view)
    {
        if (lstCallJoint.Contains(guideId)) return;
        lstCallJoint.Add(guideId);
        if (CallLuaCSJointScreenPos is null || item.BG == null || Engine.Objects.Scene.Find("UICamera")?.Get<Camera>() is not { } uiCamera
            || GraphicsManager.Instance == null || GraphicsManager.Instance.MainCamera is not { } camera || camera == null) return;
        var from = uiCamera.WorldToScreen(item.BG.Transform.Position);
        var to = camera.WorldToScreen(view.Transform.Position + (guideId == DragJointSkill ? DragOffset : Vector3.Zero));
        using var table = LuaManager.Instance.CreateNewTable();
        table.Set("FromX", from.X);
        table.Set("FromY", from.Y);
        table.Set("ToX", to.X);
        table.Set("ToY", to.Y);
        CallLuaCSJointScreenPos(table, null);
    }

    private void Reveal()
    {
        if (Find(heroAIdXuZhang) is not { } first) return;
        Return(first, heroAPos, heroASkillItem, Array.Find(first.Data.Skills1, IsMaster));
        BattleManager.Inst.PauseBattle(false);
        Enter(first, first.Master);
        Play(Find(summonerAIdXuZhang), "summon_1");
        if (Find(heroBIdXuZhang) is { } second)
        {
            Return(second, heroBPos, heroBSkillItem, Array.FindLast(second.Data.Skills1, IsMaster));
            Enter(second, null);
            Play(Find(summonerBIdXuZhang), "summon_1");
        }
        Later(ResumeDelay, () =>
        {
            BattleManager.Inst.ResumeBattle();
            Later(GiftDelay, static () =>
            {
                foreach (var hero in (long[])[summonerAIdXuZhang, summonerBIdXuZhang, heroAIdXuZhang, heroBIdXuZhang]) Find(hero)?.AddMp(Gift, false, false);
            });
        });
    }

    private static bool IsMaster(SkillData? skill) => skill is { SkillPos: ESkillType.MasterSkill };

    private static void Return(Fighter hero, QVVector3d place, SkillItem? card, SkillData? master)
    {
        if (ViewOf(hero) is { } view) view.Node.Active = true;
        hero.SetPos(place, true);
        hero.Reborn();
        World?.UpdateDist();
        if (card == null || master is null) return;
        card.SetData(hero, [master], 0, true, null);
        card.Node.Active = true;
    }

    private static void Play(Fighter? fighter, string clip)
    {
        foreach (var controller in ViewOf(fighter)?.roleControllers ?? [])
        {
            if (controller == null) continue;
            controller.Resume(1);
            controller.Play(clip, false);
        }
    }

    /// <summary>The hero appears out of light, facing its master or its foes.</summary>
    private static void Enter(Fighter hero, Fighter? master)
    {
        if (ViewOf(hero) is not { } view) return;
        if (view.Loaded != null) CommonEffect.Instance.StartDissolveEffect(CommonEffect.DissolveType.eBattle, view.Loaded, true, null);
        Play(hero, "entrance_1");
        if (hero.Data.Cfg is not { } row || ConfigManager.Instance.GetConfigFromDic<card_cfg>(row.CardID) is not { EntranceEffPath.Length: > 0 } card) return;
        FPoolManager.Instance.LoadObjectFromPool(card.EntranceEffPath, view, (_, effect) =>
        {
            if (effect == null) return;
            effect.LookAt(master?.Trans is { } place ? QVUtils.ToVector3U(place.Pos)
                : World?.Cfg is { } stage ? effect.Position + QVUtils.ToVector3U(stage.GetTeamDir(hero.TeamType, hero.PosIndex - 1)) : Vector3.Zero);
            TimerManager.AddTimer(ShowTime + ShowRest, () =>
            {
                if (effect != null) FPoolManager.Instance.PutInPool(effect, FPoolManager.DEFAULTPOOL, true);
            }, true, true, 0);
        });
    }
}
