/*
 * Keeps the figures on screen in step with the objects of the world. AddEvent binds the handlers
 * here: creation and the entry run make a view through CreateView and place it on its slot,
 * rebirth refreshes it, and removal lets its decorations go before destroying it. SceneObjects
 * maps each Uid to its view and is what the lookups read. The rest of the code switches fighters,
 * buttons and camera layers on and off for callers elsewhere.
 */
using static BattleDef;

// One view for each object of the world, from its announcement to its removal.
public sealed partial class BattleManager
{
    private const string EntryHolder = "AwaitEnterEffect", HpPoint = "Point_Hp", DefaultLayer = "Default";
    private const uint LessonStage = 501000130;

    /// <summary>
    /// A buffer shared by all removals; Dismiss fills it and leaves it empty.
    /// </summary>
    private static readonly List<BaseEffectView> Decorations = [];

    /// <summary>Figures that the line-up screen was expected to leave.</summary>
    private readonly List<string> checkRolePath = [];

    public SceneObjectView? GetSceneObject(long uid) => SceneObjects.GetValueOrDefault(uid);

    /// <summary>
    /// An unknown uid gives null, but a view of another type than T makes the cast throw.
    /// </summary>
    public T? GetSceneObject<T>(long uid) where T : SceneObjectView => (T?)GetSceneObject(uid);

    /// <summary>The first fighter of the battle with this monster row.</summary>
    public Fighter? GetFighter(long monsterId) => Scene?.Battle.AllFighters.Find(fighter => fighter.Data?.Cfg?.id == monsterId);

    /// <summary>The figure that the line-up screen has left for this path, if it has.</summary>
    public Transform? GetRoleOfLuaRoleParent(string path)
    {
        // Without a slash LastIndexOf gives -1, so the name starts at 0 and is the whole path;
        // "Roles/Hero" gives "Hero".
        var name = path[(path.LastIndexOf('/') + 1)..];
        var found = luaRoleParent == null ? null : luaRoleParent.Find(name);
        if (found != null) return found;
        // In these battles a missing figure is expected and not reported. Otherwise its name is
        // noted and the error lists what the parent does hold.
        if (IsRecord || IsTestBattle || replyBattleData is null || IsBattleTypeMultiple(GetBattleFightType()) || Scene is null || Scene.Sid == LessonStage) return null;
        checkRolePath.Add(name);
        Log.Error("(如果不是从布阵界面进入则忽略此打印)找不到布阵传来的角色预制体:" + path);
        for (var i = 0; luaRoleParent != null && i < luaRoleParent.ChildCount; i++) Log.Error("roleParent下节点名:" + luaRoleParent.Child(i).Name);
        return null;
    }

    public void HideFighterRootItem(bool isShow)
    {
        // Despite the method's name, true shows the fighters. Their views are told whether to keep
        // their animation before the root is switched, so that they know it when they go inactive.
        foreach (var view in SceneObjects.Values)
            if (view is FighterView fighterView) fighterView.SetKeepAni(!isShow);
        FighterRoot.Active = isShow;
        if (isShow) HideFallen();
        if (GraphicsManager.Instance == null || GraphicsManager.Instance.MainCamera is not { } camera || camera == null) return;
        var layer = Layers.Mask(DefaultLayer);
        // Only the bit of the default layer changes: with layer 1, a mask of 5 becomes 4 when
        // hiding and 5 again when showing.
        camera.CullingMask = isShow ? camera.CullingMask | layer : camera.CullingMask & ~layer;
    }

    /// <summary>Nobody could lie down out of sight.</summary>
    private void HideFallen()
    {
        foreach (var view in SceneObjects.Values)
            if (view is FighterView { BindBattleTarget.RunningBehavior: DeadBehavior } fallen) fallen.Hide();
    }

    public void ShowSkipBattleBtn(bool isShow, int disableTime)
    {
        // Without a view the request is dropped, not remembered for later.
        if (View != null && View.CommView != null) View.CommView.ShowSkipBtn(isShow, disableTime);
    }

    public void ShowSpeedBattleBtn(bool isShow)
    {
        if (View != null && View.CommView != null) View.CommView.ShowSpeedBtn(isShow);
    }

    public void SetTimeTxtPos(float pos)
    {
        if (View != null && View.CommView != null) View.CommView.SetTimeTxtPos(pos);
    }

    /// <summary>Lets a figure that goes away keep the last pose of what it was playing.</summary>
    private static void FreezePose(FighterView view)
    {
        foreach (var controller in view.roleControllers ?? [])
        {
            if (controller == null || controller.animator is not { } animator || animator == null || !controller.Node.ActiveInScene) continue;
            // Resumed first, so that a paused controller can still take the pose; the clip is then
            // set to its end and applied without letting time pass.
            controller.Resume(1);
            if (!animator.Running) continue;
            animator.Play(controller.getNowPlayName(), -1, 1);
            animator.Advance(0);
        }
    }

    private void OnSceneObjectCreate(ObjectCreation creation)
    {
        var (created, param) = creation;
        // The first view for a Uid stays. A second one would push it out of SceneObjects, and its
        // node could no longer be found for removal.
        if (SceneObjects.ContainsKey(created.Uid))
        {
            TellDuplicate(created);
            return;
        }
        var view = CreateView(created, param);
        if (created is not Fighter fighter) return;
        var isHandedOver = param is true;
        // A fighter that was handed over, announced with true as the parameter, stays visible even
        // where a reserve ghost would be hidden.
        if (IsHiddenGhost(fighter) && !isHandedOver) view.Node.Active = false;
        if (view is FighterView fighterView && Scene?.Cfg is { } stage) PlaceAtStart(fighterView, fighter, stage, isHandedOver);
        if (fighter.UnitType != EUnitType.Summon) return;
        fighter.Hear<Fighter>(ESceneObjectViewEvent.SummonBorn, OnSummonBorn);
        fighter.Hear<SummonMoment>(ESceneObjectViewEvent.SummonDie, OnSummonDie);
    }

    private SceneObjectView CreateView(SceneObject created, object? param)
    {
        var node = new Node(created.Uid + "FightView", FighterRoot.Transform);
        SceneObjectView view = created is VirtualFighter ? node.Add<VirtualFighterView>() : node.Add<FighterView>();
        // Registered before SetData, so that a lookup by Uid during the setup already finds the
        // view. An existing entry would be overwritten, and callers have to check for one if that
        // matters.
        SceneObjects[created.Uid] = view;
        view.SetData(created, param);
        return view;
    }

    /// <summary>A partner in reserve comes with an entrance of its own.</summary>
    private bool IsHiddenGhost(Fighter fighter) => fighter is { TeamType: ETeamType.Attacker, UnitType: EUnitType.Ghost }
        && _battleType != BattleType.AfkDemo && Scene?.Battle.Attackers?.ArrayIndex == 1;

    private static void PlaceAtStart(FighterView view, Fighter fighter, monster_group_cfg stage, bool isHandedOver)
    {
        PlaceOnSlot(view, fighter, stage);
        // The shift comes after TeamPos is stored, so the slot stays the fighter's home while the
        // figure starts ahead of it.
        if (isHandedOver && view.RotateRoot is { } facing && fighter.Data?.Cfg is { } row) view.Transform.Position += facing.Forward * row.entrance_start_point;
        view.TeamDir = view.Transform.Forward;
    }

    private static void PlaceOnSlot(FighterView view, Fighter fighter, monster_group_cfg stage)
    {
        // PosIndex counts from 1 and the stage's slots from 0.
        var slot = fighter.PosIndex - 1;
        view.TeamPos = view.Transform.LocalPosition = QVUtils.ToVector3U(stage.GetTeamPos(fighter.TeamType, slot));
        var direction = stage.GetTeamDir(fighter.TeamType, slot);
        // A direction of almost no length can't be faced, so the figure keeps its present one.
        if (direction.Magnitude > QVVector3d.equalNum && view.RotateRoot != null) view.RotateRoot.Forward = QVUtils.ToVector3U(direction);
    }

    /// <summary>A fighter who has waited runs in from behind its place.</summary>
    private void OnAwaitFighterRun(EntryRun run)
    {
        var fighter = run.Fighter;
        if (CreateView(fighter, null) is not FighterView view || Scene?.Cfg is not { } stage) return;
        view.IsAwaitRunning = true;
        PlaceOnSlot(view, fighter, stage);
        fighter.Hear<Fighter>(ESceneObjectViewEvent.AwaitFighterEnter, OnAwaitFighterEnter);

        var end = view.Transform.Position;
        view.TeamDir = view.Transform.Forward;
        view.Transform.LocalScale = Vector3.One;
        // With its place at z = 10, facing +z, and a distance of 4, the figure starts at 6 and
        // runs to 10. Without a RotateRoot it starts on its place.
        view.Transform.Position = end - (view.RotateRoot?.Forward ?? Vector3.Zero) * run.Distance;
        // Overwrites what PlaceOnSlot has stored: during the run the starting point counts as the
        // team position.
        view.TeamPos = view.Transform.LocalPosition;
        ShowEntryEffect(view);
        view.PlayAnim(FighterView.Run);
        view.IsAnimPos = FighterView.FollowsNothing;
        // An older movement would pull the figure elsewhere during the run.
        Tweens.Kill(view.Transform);
        // Frames divided by FrameRate gives seconds, so the run lasts as long on screen as in the
        // world at normal speed.
        view.Transform.Move(end, run.Frames / FrameRate).Eased(Ease.Linear);
    }

    private void ShowEntryEffect(FighterView view)
    {
        if (view.Find(HpPoint) is not { } point || point == null) return;
        var holder = new Node(EntryHolder, point);
        FPoolManager.Instance.LoadObjectFromPool(Def.AwaitEnterEffectPath, holder, (_, effect) =>
        {
            if (effect == null) return;
            // The effect may arrive after this manager is gone; nobody would remove it then, so it
            // is destroyed here.
            if (this == null)
            {
                effect.Node.Destroy();
                return;
            }
            effect.LocalPosition = Vector3.Zero;
            effect.LocalRotation = Quaternion.Identity;
        }, Def.Pool_Battle_Usually);
    }

    private void OnSceneObjectRemove(SceneObject removed)
    {
        var view = GetSceneObject<FighterView>(removed.Uid);
        // A VirtualFighter skips the farewell, and its missing view is no error.
        if (removed is not VirtualFighter)
        {
            if (view == null)
            {
                // a battle that is left while it loads has no views yet
                if (SceneObjects.Count > 0) GameConsole.Error("FighterView Not Found. " + removed.Uid);
                return;
            }
            Dismiss(view, removed);
        }
        if (view == null) return;
        view.PutInPool();
        // Checked again because PutInPool has had its turn with the view; the entry is removed in
        // either case.
        if (view != null) view.Node.Destroy();
        SceneObjects.Remove(removed.Uid);
    }

    private void Dismiss(FighterView view, SceneObject removed)
    {
        if (View != null && View.fighterSkillView != null) View.fighterSkillView.RemoveTag(view);
        removed.RemoveEvent();
        view.Node.GetAll(Decorations, Reach.Below);
        // Walks over a copy, so the shared buffer may change while decorations are being removed.
        foreach (var decoration in Decorations.ToArray())
        {
            if (decoration == null) continue;
            if (Scene?.Battle.BattleOver == true) decoration.RemoveDelay();
            decoration.Remove();
            // it finishes by itself
            decoration.Transform.SetParent(null, keepWorld: true);
        }
        Decorations.Clear();
        // Comes after the decorations have been detached, which would otherwise be destroyed
        // together with the node.
        FreezePose(view);
    }

    private void OnSceneObjectReborn(SceneObject reborn)
    {
        if (!SceneObjects.TryGetValue(reborn.Uid, out var view)) return;
        // Switching off and on again makes everything that reacts to activation start afresh.
        view.Node.Active = false;
        view.Node.Active = true;
        if (View != null && View.fighterTopView != null && view is FighterView fighterView)
        {
            View.fighterTopView.ShowHp(fighterView);
            View.fighterTopView.RefreshHP(fighterView);
        }
        // The animation is optional: without a card row, or with an empty name in it, the figure
        // just reappears.
        if (view.BindBattleTarget?.Data?.Cfg is { } row && ConfigManager.Instance.GetConfigFromDic<card_cfg>(row.CardID) is { resur_ani.Length: > 0 } card) view.PlayAnim(card.resur_ani);
    }

    private void TellDuplicate(SceneObject created)
    {
        Log.Error($"[BattleManager]OnSceneObjectCreate has id [{created.Uid}]");
        // Lists the fighters of all teams, so that the log shows who already holds the Uid.
        foreach (var team in Scene?.Battle.AllTeams ?? [])
        {
            foreach (var fighter in team?.AllFighters ?? [])
            {
                if (fighter is null) continue;
                Log.Error("Uid:" + fighter.Uid);
                Log.Error("Name:" + fighter.Data?.Cfg?.describe);
            }
            if (team?.TeamFighter is { } teamFighter) Log.Error("TeamFighter Uid:" + teamFighter.Uid);
        }
    }
}
