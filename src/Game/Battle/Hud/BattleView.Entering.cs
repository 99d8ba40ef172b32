/*
 * Brings fighters into the battle and gives them their bars. EnterBattleTeam checks the attackers
 * once per start, runs the mask and then calls back; EnterBattleSummon and EnterAwaitFighter bring
 * in single fighters later and finish with Equip. EntranceFighterRun puts each fighter at its
 * start point, lets it run to its place and reports the longest entrance to entranceCombiner.
 * ViewOf is the common way from a fighter to its view and gives null when no battle runs, so
 * callers must expect that.
 */
using static BattleDef;

// Fighters come: the teams, summons, and those who waited for their turn.
public sealed partial class BattleView
{
    private const string Idle = "stand_1", NoCard = "[BattleView]Have no card id {0}";

    private const long TaughtFighter = 501000142;

    /// <summary>
    /// Effects of entrances under way, by the fighter's uid. While the key is there, another run
    /// adds no second set; the timer in ShowEntranceEffects removes it.
    /// </summary>
    private readonly Dictionary<long, List<BaseEffectView>> entranceEffectDic = [];

    /// <summary>
    /// Set by EnterBattleTeam; it also bars LoadVirtualCamera from moving the camera once the teams
    /// are in.
    /// </summary>
    private bool startFightLock;
    private CallBack? ShowCallBack;

    /// <summary>Whoever wants to wait for the entrance run brings it along.</summary>
    public AsyncCombiner? entranceCombiner { get; set; }

    /// <summary>The teams have been called in since the last start.</summary>
    public bool HasEntered => startFightLock;

    /// <summary>Once for each start.</summary>
    public void EnterBattleTeam(CallBack? Back)
    {
        if (startFightLock) return;
        startFightLock = true;
        ShowCallBack = Back;
        if (Manager.Scene?.Battle.Attackers?.AllFighters is { } attackers)
        {
            foreach (var fighter in attackers)
            {
                if (fighter != null) CheckAttacker(fighter);
            }
        }
        ShowMask(() =>
        {
            Transform.NodeAt("BattleStart").Show(false);
            Complete();
        });
    }

    public void EnterBattleSummon(Fighter? fSummon, summon_cfg? cfg)
    {
        if (ViewOf(fSummon) is not { } view || cfg is null) return;
        var hasAnimation = !string.IsNullOrEmpty(cfg.EntranceAni);
        if (hasAnimation) view.PlayAnim(cfg.EntranceAni);
        view.OnSummonInOutShowView(cfg.EntranceEffPath);
        if (view is not FighterView fighter) return;
        // The fighter keeps the name of its entrance animation; without one it goes straight to
        // standing.
        if (hasAnimation) fighter.summonEntranceAni = cfg.EntranceAni;
        else fighter.PlayAnim(Idle);
        Equip(fighter);
    }

    /// <summary>One that waited has reached its place.</summary>
    public void EnterAwaitFighter(Fighter? fSummon)
    {
        if (ViewOf(fSummon) is not FighterView view) return;
        view.IsAwaitRunning = false;
        Tweens.Kill(view.Node);
        // RunIn leaves this to the end of the move, but here the move is cut short, so it is
        // cleared by hand.
        view.IsAnimPos = 0;
        view.PlayAnim(Idle);
        if (view.Find("Point_Hp") is { } point && point.Find("AwaitEnterEffect") is { } waiting)
        {
            // The effect goes back to the pool before its parent is destroyed, as it would
            // otherwise be destroyed along with it.
            if (waiting.ChildCount > 0) FPoolManager.Instance.PutInPool(waiting.Child(0), Def.Pool_Battle_Usually);
            waiting.Node.Destroy();
        }
        Equip(view);
    }

    /// <summary>Everybody runs in from behind, with the effects that their rows name.</summary>
    public void EntranceFighterRun()
    {
        // The top view must be ready first, because RunIn hands it each fighter for a bar.
        if (fighterTopView != null) fighterTopView.Init();
        var runTime = 0f;
        if (Manager.Scene is { } scene)
        {
            foreach (var team in scene.Battle.AllTeams)
            {
                foreach (var fighter in team?.AllFighters ?? [])
                {
                    if (fighter != null) runTime = Math.Max(runTime, RunIn(fighter, scene));
                }
            }
        }
        // The wait lasts as long as the slowest entrance: with 0.8, 1.5 and 0 it is 1.5 seconds.
        // Without a combiner nobody waits.
        if (entranceCombiner?.CreateAsyncHandle() is { } handle) GameUtility.DelayRun(Manager, runTime, handle.Finish);
    }

    private static SceneObjectView? ViewOf(Fighter? fighter) =>
        fighter is not null && BattleManager.IsBattleRun && Manager.GetSceneObject(fighter.Uid) is { } view && view != null ? view : null;

    private static long CardOf(Fighter fighter) => fighter.Data?.Cfg?.CardID ?? 0;

    private static void CheckAttacker(Fighter fighter)
    {
        var card = CardOf(fighter);
        // A missing card is reported first, and that attacker is then not shown. Otherwise a Ghost
        // is turned on, a Master is left alone and any other type is logged as an error.
        if (ConfigManager.Instance.GetConfigFromDic<card_cfg>(card) is null) Log.Error(string.Format(NoCard, card));
        else if (fighter.UnitType == EUnitType.Ghost) ViewOf(fighter).Show(true);
        else if (fighter.UnitType != EUnitType.Master)
            Log.Error($"[BattleView] UnitType = {fighter.UnitType}, sid = {fighter.Data?.Sid ?? 0} in error.");
    }

    /// <summary>Gives a newcomer its bar and keeps the scope among the fighters.</summary>
    private void Equip(FighterView fighter)
    {
        if (fighterTopView != null) fighterTopView.SetHpView(fighter);
        if (fighterSkillView != null) fighterSkillView.SetSkillView(FighterRoot);
    }

    private void Complete()
    {
        var call = ShowCallBack;
        call?.Invoke();
        if (ReferenceEquals(call, ShowCallBack)) ShowCallBack = null; // the call may have begun the next sequence
    }

    /// <summary>Answers how long the fighter's entrance takes.</summary>
    private float RunIn(Fighter fighter, BattleScene scene)
    {
        // While teaching is shown, this fighter is neither placed nor moved here and adds nothing
        // to the wait.
        if (Launcher.Inst != null && Launcher.Inst.IsShowTeach && fighter.Data?.Sid == TaughtFighter) return 0;
        if (ViewOf(fighter) is not FighterView view || scene.Cfg is not { } stage) return 0;

        // Positions count from 1, while the stage's places count from 0.
        var place = fighter.PosIndex - 1;
        view.Transform.LocalPosition = QVUtils.ToVector3U(stage.GetTeamPos(fighter.TeamType, place));
        // The home is given in local space but the move runs in world space, so the end is read
        // here, before the fighter is set back to its start.
        var end = view.Transform.Position;
        view.TeamPos = view.Transform.LocalPosition;
        if (view.RotateRoot != null) view.RotateRoot.Forward = QVUtils.ToVector3U(stage.GetTeamDir(fighter.TeamType, place));
        view.TeamDir = view.Transform.Forward;
        view.Transform.LocalScale = Vector3.One;
        if (fighterTopView != null) fighterTopView.SetHpView(view);

        // The first time is the length of the run, the last that of the whole entrance: [0.8, 1.5]
        // runs for 0.8 and answers 1.5. Without times the fighter simply stands at its place.
        if (fighter.Data?.Cfg is not { entrance_time: [var seconds, ..] times } cfg) return 0;
        if (entranceEffectDic.TryAdd(fighter.Uid, [])) ShowEntranceEffects(view, fighter.Uid, cfg, times[^1]);
        // The start lies on the line the fighter faces; a negative entrance_start_point puts it
        // behind its place.
        if (view.RotateRoot != null) view.Transform.Position = end + view.RotateRoot.Forward * cfg.entrance_start_point;
        view.TeamPos = view.Transform.LocalPosition;
        view.IsAnimPos = 1;
        Tweens.Kill(view.Node);
        view.Transform.Move(end, seconds).Eased(Ease.Linear).OnComplete(() => view.IsAnimPos = 0);
        return times[^1];
    }

    private void ShowEntranceEffects(FighterView view, long uid, monster_cfg cfg, float seconds)
    {
        var effects = entranceEffectDic[uid];
        foreach (var id in cfg.entrance_effect)
        {
            // Ids without a row, or whose row names no kind of effect, are passed over and the
            // rest still appear.
            if (ConfigManager.Instance.GetConfigFromDic<base_effect_view_cfg>(id) is not { } row || row.CreateEffect() is not { } kind) continue;
            var effect = (BaseEffectView)new Node($"{uid}>{id}", view.EffectsRoot).Add(kind);
            effect.SetData((BaseEffect?)null, view, row);
            effects.Add(effect);
        }
        // When the entrance is over the fighter stands and its effects go. Dropping the uid lets a
        // later run show them again; view and effects are checked because they may have been
        // destroyed meanwhile.
        TimerManager.AddTimer(seconds, () =>
        {
            if (view != null) view.PlayAnim(Idle);
            foreach (var effect in effects)
            {
                if (effect != null) effect.Node.Destroy();
            }
            entranceEffectDic.Remove(uid);
        }, once: true, ignoreScale: false, 0);
    }
}
