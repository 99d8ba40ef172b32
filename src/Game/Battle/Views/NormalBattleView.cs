using static BattleDef;

/// <summary>
/// Shows what belongs to a battle as a whole: both sides take their places, whoever rushes runs smoothly, effects of a whole side
/// are seen, and the winners pose.
/// </summary>
public sealed partial class NormalBattleView : Component
{
    // Heroes of the first lesson who are hidden until it calls them.
    private const long FirstHiddenHero = 501000142, SecondHiddenHero = 501000144;

    public BattleScene? Scene;
    public BaseBattle? battle;

    private readonly Subscriptions heard = new();

    public void SetData(BattleScene scene)
    {
        (Scene, battle) = (scene, scene.Battle);
        heard.End();
        heard.Add(battle, EBattleStateView.StartFight, SetPos);
        heard.Add(battle, EBattleStateView.StartNextFight, SetPos);
        heard.Add<Fighter>(battle, EBattleStateView.ChangeFight, OnChangeFight);
        heard.Add(scene, EBattleState.FightPoseEnd, ClearBattle);
        heard.Add(scene, EBattleStateView.BoutEndWait, OnBoutEndWait);
        heard.Add(scene, EBattleStateView.EndFight, OnEndFight);
        heard.Add<TeamData>(battle, EBattleStateView.ActionBegin, BeginAction);
        heard.Add(scene, EBattleStateView.CmdBegin, CmdBegin);
        heard.Add<BaseEffect>(battle, ESceneObjectViewEvent.EffectBegin, OnEffectBegin);
        heard.Add<BaseEffect>(battle, ESceneObjectViewEvent.EffectEnd, OnEffectEnd);
    }

    /// <summary>Stops listening; whoever starts the battle over binds it again.</summary>
    public void Reinit(BattleScene scene)
    {
        (Scene, battle) = (scene, scene.Battle);
        heard.End();
    }

    /// <summary>Puts everybody on their place in the formation.</summary>
    public void SetPos()
    {
        if (BattleManager.Inst.View is not { } ui || ui == null || battle is null) return;
        if (ui.fighterTopView != null) ui.fighterTopView.Init();
        foreach (var team in battle.AllTeams)
        {
            foreach (var fighter in team?.AllFighters ?? [])
                if (ViewOf(fighter) is { } view) TakePlace(fighter, view, ui.fighterTopView);
        }
    }

    public void ClearBattle()
    {
        CommonEffect.Instance.SetGhostFadeState(false);
        if (battle?.Attackers is { } attackers) ClearTeam(attackers);
        if (battle?.Defenders is { } defenders) ClearTeam(defenders);
        RemoveAll(AttackEffects);
        RemoveAll(DefendEffects);
    }

    /// <summary>The living stop what they are doing.</summary>
    public void ClearTeam(TeamData team)
    {
        foreach (var fighter in team.AllFighters ?? [])
        {
            if (ViewOf(fighter) is not { } view || fighter.IsDie) continue;
            fighter.ObjBehavior.StopBehavior(false);
            fighter.ObjPassiveBehavior.StopBehavior(false);
            view.PlayAnim(FighterView.Stand);
        }
    }

    private static FighterView? ViewOf(Fighter? fighter) =>
        fighter is not null && BattleManager.Inst.GetSceneObject<FighterView>(fighter.Uid) is { } view && view != null ? view : null;

    private void TakePlace(Fighter fighter, FighterView view, BattleFighterTopView? bars)
    {
        if (Scene?.Cfg is not { } stage) return;
        if (!Launcher.Inst.IsShowTeach || fighter.Data.Cfg?.id is not (FirstHiddenHero or SecondHiddenHero))
        {
            view.Transform.LocalPosition = QVUtils.ToVector3U(stage.GetTeamPos(fighter.TeamType, fighter.PosIndex - 1));
            view.TeamPos = view.Transform.LocalPosition;
        }
        if (view.RotateRoot != null) view.RotateRoot.Forward = QVUtils.ToVector3U(stage.GetTeamDir(fighter.TeamType, fighter.PosIndex - 1));
        view.TeamDir = view.Transform.Forward;
        view.Transform.LocalScale = Vector3.One;
        view.PlayAnim(FighterView.Stand);
        if (bars != null && bars.GetFighterTopItem(view) == null) bars.SetHpView(view);
    }

    private void OnBoutEndWait()
    {
        foreach (var team in battle?.AllTeams ?? [])
        {
            foreach (var fighter in team?.AllFighters ?? []) fighter?.Effect.ClearAll(true);
        }
        ClearBattle();
    }

    private void CmdBegin() => BattleManager.Inst.IsRunning = true;

    private void BeginAction(TeamData attackers)
    {
        if (attackers.AnyAliveFighter is { } first) BattleManager.Inst.IsRunning = first.AI is not null;
    }
}
