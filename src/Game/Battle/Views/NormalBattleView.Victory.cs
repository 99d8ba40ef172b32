public sealed partial class NormalBattleView
{
    private void OnEndFight()
    {
        var state = (GameState)(BattleManager.Inst.Scene?.GameOverState ?? 0);
        var isDecided = state is GameState.ArmyWin or GameState.EnemyWin;
        var (winners, losers) = state == GameState.EnemyWin ? (battle?.Defenders, battle?.Attackers) : (battle?.Attackers, battle?.Defenders);
        foreach (var fighter in winners?.AllFighters ?? [])
            if (IsFree(fighter) && ViewOf(fighter) is { } view) Pose(view, isDecided);
        foreach (var fighter in losers?.AllFighters ?? [])
            if (ViewOf(fighter) is { } view && !fighter.IsDie && (isDecided || IsFree(fighter))) view.PlayAnim(FighterView.Stand);
    }

    private static bool IsFree(Fighter? fighter) =>
        fighter is { IsDie: false, ReadyOrRunningDoBehavior: not (SkillBehavior or PassiveSkillBehavior) };

    private static void Pose(FighterView view, bool isVictory)
    {
        var length = 0f;
        foreach (var controller in isVictory ? view.roleControllers ?? [] : [])
            if (controller != null && controller.isHaveAni(FighterView.Victory)) length = Math.Max(length, controller.GetAniTime(FighterView.Victory));
        view.PlayAnim(length > 0 ? FighterView.Victory : FighterView.Stand);
        if (length > 0) TimerManager.AddTimer(length, () => Rise(view), true, false, 0);

        static void Rise(FighterView posed)
        {
            if (posed != null) posed.PlayAnim(FighterView.Stand);
        }
    }
}
