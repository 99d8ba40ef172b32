using static BattleDef;

// Aiming stops the battle. The pointer's place on the ground is held within the fight area; over the cancel sign nothing is cast.
public sealed partial class JointSkillItem
{
    private const int NoTargetText = 2;
    private const int TaughtGuide = 20357;
    private const long TaughtTarget = 502010415;
    private const string CancelSprite = "ui_zd_bar_quxiaoshifa", CancelHoverSprite = "ui_zd_bar_quxiaoshifa1";
    private const string NoGround = "战斗场景脚本没有挂载collide节点，请联系策划或者场景美术进行挂载";
    private const string NoStage = "战斗场景没有挂载BattleSceneController脚本和collide节点，请联系策划或者场景美术进行挂载";

    private static readonly List<RaycastResult> hits = [];

    private readonly PointerEvent pointer = new();

    private LumoImage? skillCancel;
    private LumoGraphicRaycaster? canvasRaycast;
    private Transform? ColliderTrans;
    private bool bPrevHover, skillDraging, CancelEnabled = true;
    private float TimeScaleBeforeDrag;
    private Vector3 DragPos;
    private int guideId;

    /// <summary>The frame in which a cast was asked for. What was silent for aiming stays so during the banner.</summary>
    private uint? silentFrom;

    private static BattleSkillScopeView? Scope => Manager.View != null && Manager.View.fighterSkillView != null ? Manager.View.fighterSkillView : null;

    /// <summary>For the tutorial: where the next aim begins.</summary>
    public void GuideSetDragPos(int guideId, Vector3 dragPos) => (this.guideId, DragPos) = (guideId, dragPos);

    public void GuideDisableCancelOnce() => CancelEnabled = false;

    /// <summary>False for a ray along the plane.</summary>
    public static bool IntersectionOfRayAndFace(Ray ray, Vector3 normal, Vector3 point, out Vector3 ret)
    {
        var slope = Vector3.Dot(ray.Direction, normal);
        ret = slope == 0 ? default : ray.At(Vector3.Dot(point - ray.Origin, normal) / slope);
        return slope != 0;
    }

    /// <summary>The player has thought better of it.</summary>
    public bool DropAim()
    {
        if (!skillDraging) return false;
        CancelDrag();
        return true;
    }

    private void BindAiming()
    {
        skillCancel = Transform.Parent != null ? Transform.Parent.Parent.Part<LumoImage>("SkillCancel") : null;
        skillCancel.Show(false);
        canvasRaycast = Manager.View != null ? Manager.View.Node.Get<LumoGraphicRaycaster>() : null;
    }

    private void FindGround()
    {
        var stage = Manager.SceneTemplate;
        if (stage == null && LuaManager.Instance.GetLuaEnv() is { } scripts)
        {
            using var find = scripts.Globals.GetPath<LuaFunction>("BattleManager.CSBattleGetSceneObject");
            stage = find?.Call() is [var found, ..] ? found as Node ?? (found as Component)?.Node : null;
        }
        if (stage == null || stage.Get<BattleSceneController>() is not { } controller)
        {
            Log.Error(NoStage);
            return;
        }
        ColliderTrans = controller.Collide;
        if (ColliderTrans == null && Launcher.Inst.AppSetting_DEBUG) Log.Error(NoGround);
    }

    private void OnDragBegin()
    {
        if (Manager.Scene is not { Battle: { BattleOver: false, WaitNextBattle: false } battle } || isAutoJointSkill || TeamVirtualFighter is null || GhostSkill is not { Cfg: { } cfg } skill) return;
        if (CdTime > 0 && !IsFree || skill.SPCost >= 0 && Sp < SkillCost || Manager.View == null || Manager.View.Stage.IsCleared) return;
        if (!HasTarget(battle, cfg))
        {
            Manager.ShowLuaAllTips(GameUtility.GetLanguageString(NoTargetText));
            return;
        }
        if (skill.SPCost > 0 && skill.SPCost > Sp)
        {
            GameConsole.Warning("SP消耗不足啊");
            return;
        }
        BeginAim();
        OnDragMove();
    }

    private void BeginAim()
    {
        AudioManager.Instance.PauseAllSound();
        silentFrom = null;
        Manager.DisableClick = true;
        Bar?.EnableSkill(false);
        HoldBattle(true);
        HideClickEffects();
        Bar?.SetAuto(false);
        Bar?.SetFUid(0);
        skillDraging = true;
        TimeScaleBeforeDrag = Clock.Scale;
        Bar?.ShowShillCancel();
        ShowHover(false);
    }

    /// <summary>Freezes the battle and takes its numbers out of the picture.</summary>
    private static void HoldBattle(bool isHeld)
    {
        if (isHeld) BattleView.SetBattleViewPause(true);
        else BattleView.ResumeBattleViewPause(true);
        if (Manager.View == null || Manager.View.TipsView is not { } tips || tips == null) return;
        tips.SetDamageBarActive(!isHeld);
        tips.SetBreakBarActive(!isHeld);
    }

    private static void HideClickEffects()
    {
        if (Scene.Find("ef_dianji") is { } click) click.Active = false;
        if (Scene.Find("fx_c_dianji_effect") is { } effect) effect.Active = false;
    }

    private void OnDragMove()
    {
        if (isAutoJointSkill || !skillDraging || Manager.Scene?.Cfg is not { } stage) return;
        var camera = GraphicsManager.Instance != null ? GraphicsManager.Instance.MainCamera : Camera.Main;
        if (camera == null) return;
        IntersectionOfRayAndFace(camera.ScreenToRay(Pointer.Position), Vector3.UnitY, ColliderTrans != null ? ColliderTrans.Position : default, out var ground);
        DragPos = FightArea.Of(stage).Hold(ground);
        Bar?.SetFOrginPos(stage.GetCenterPos());
        if (Scope is { } scope) scope.SetSkillScope(TeamVirtualFighter, DragPos, GhostSkill, this);
        OnHoverOfSkillCancel();
    }

    private void OnDragEnd()
    {
        if (skillDraging && skillDrag is { IsCancelled: true })
        {
            CancelDrag();
            return;
        }
        if (skillDrag != null) ((UiRect)skillDrag.Transform).AnchoredPosition = Vector2.Zero;
        Manager.DisableClick = false;
        Bar?.EnableSkill(true);
        if (!skillDraging) return;
        EndAim();
        if (GhostSkill is { } skill)
        {
            var isColumn = skill.Cfg?.AttackRange == EAttackRangeType.Column;
            Bar?.SetFTargetPos(new QVVector3d(DragPos.X, 0, isColumn ? 0 : DragPos.Z));
            Bar?.SetFOrginPos(TeamVirtualFighter?.Trans?.Pos ?? QVVector3d.Zero);
        }
        Release();
        Bar?.HideShillCancel();
    }

    private void EndAim()
    {
        HoldBattle(false);
        skillDraging = false;
        if (Scope is { } scope)
        {
            scope.HideEffect();
            scope.HideAllXuanzhongEffect();
            scope.HideAllTags();
        }
        Clock.Scale = TimeScaleBeforeDrag;
    }

    /// <summary>The window has lost its focus, or the button has gone. Nothing is cast.</summary>
    private void CancelDrag()
    {
        if (!BattleManager.IsBattleRun) return;
        if (skillDrag != null) ((UiRect)skillDrag.Transform).AnchoredPosition = Vector2.Zero;
        Manager.DisableClick = false;
        Bar?.EnableSkill(true);
        EndAim();
        Bar?.HideShillCancel();
        GiveSoundsBack();
    }

    private void GiveSoundsBack()
    {
        silentFrom = null;
        if (!Application.IsQuitting) AudioManager.Instance.ContinueAllSound();
    }

    /// <summary>The banner is over, or the frame of the command has passed without one.</summary>
    private void EndSilence()
    {
        if (silentFrom is not { } frame || Manager.Scene is not { } scene || scene.Frame - frame <= 1) return;
        if (Manager.View == null || !Manager.View.Stage.IsPlaying) GiveSoundsBack();
    }

    private void Cast()
    {
        silentFrom = Manager.Scene?.Frame;
        OnClickSkillIcon();
    }

    private void Release()
    {
        if (!CancelEnabled)
        {
            CancelEnabled = true;
            if (guideId == TaughtGuide && Manager.GetFighter(TaughtTarget) is { } target) Bar?.SetFUid(target.Uid);
            Cast();
        }
        else if (OnHoverOfSkillCancel() || Manager.Scene?.Battle.BattleOver != false) GiveSoundsBack();
        else Cast();
    }

    private bool OnHoverOfSkillCancel()
    {
        var isOver = false;
        if (skillCancel != null && canvasRaycast != null)
        {
            hits.Clear();
            pointer.Position = Pointer.Position;
            canvasRaycast.Raycast(pointer, hits);
            foreach (var hit in hits) isOver |= hit.Node == skillCancel.Node;
        }
        if (isOver != bPrevHover) ShowHover(isOver);
        return isOver;
    }

    private void ShowHover(bool isOver)
    {
        bPrevHover = isOver;
        if (skillCancel != null) skillCancel.SpriteName = isOver ? CancelHoverSprite : CancelSprite;
    }

    private static bool HasTarget(BaseBattle battle, battle_skill_cfg cfg)
    {
        var kind = cfg.AttackRange;
        if (kind is not (EAttackRangeType.Single or EAttackRangeType.AllFighter or EAttackRangeType.SummonFighter or EAttackRangeType.NormalFighter)) return true;
        return cfg.Camp switch
        {
            EAttackCampType.Enemy => HasTarget(battle.Defenders, kind),
            EAttackCampType.Army => HasTarget(battle.Attackers, kind),
            EAttackCampType.All => kind != EAttackRangeType.Single && (HasTarget(battle.Defenders, kind) || HasTarget(battle.Attackers, kind)),
            _ => false,
        };
    }

    private static bool HasTarget(TeamData? team, EAttackRangeType kind)
    {
        foreach (var fighter in team?.AllFighters ?? [])
        {
            if (fighter is null || fighter.IsDie || fighter.HasState(EFightState.CannotBeSelected, EFightState.Disappear)) continue;
            if (BattleSkillScopeItem.IsKind(fighter, kind)) return true;
        }
        return false;
    }
}
