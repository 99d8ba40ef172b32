/*
 * Moves a battle from one wave to the next and tells scripts where bouts begin and end.
 * OnWaitNextFight reports the finished bout and starts caching what the next wave needs. Once that
 * has arrived, OnCacheNextFinish loads the teams, and OnLoadNextFinish reports the new bout and
 * renews the view. The two halves run at different times and are linked by isWaveAwaited.
 */
using static BattleDef;

public sealed partial class BattleManager
{
    private const float BoutEndDelay = 1.5f;

    /// <summary>What the next wave needs is on its way.</summary>
    private bool isWaveAwaited;

    /// <summary>The next wave begins, once everything of it is there.</summary>
    public void OnStartNextFight()
    {
        if (Scene?.Battle is not { WaitNextBattle: true } battle) return;
        // Cleared before the call, so a second request does nothing until the battle waits again.
        battle.WaitNextBattle = false;
        battle.OnStartNextFight();
    }

    public void FightBoutStart()
    {
        if (replyBattleData is not null && IsBattleTypeMultiple(GetBattleFightType())) TellBout(CallLuaFightBoutStart, AttackerBout);
    }

    public void FightBoutEnd()
    {
        if (Log.IsDebug()) Log.Error("battleManagerFightBoutEnd   热更成功");
        if (replyBattleData is not null && IsBattleTypeMultiple(GetBattleFightType()))
            TellBout(CallLuaFightBoutEnd, Scene?.Battle.BattleOver == true ? AttackerBout : AttackerBout - 1);
    }

    private int AttackerBout => Scene?.Battle.Attackers?.ArrayIndex ?? 0;

    private static void TellBout(CallBack<LuaTable, CallBack?>? hook, int bout) => Tell(hook, null, table => table.Set("boutIndex", bout));

    private void OnWaitNextFight()
    {
        Log.Debug("OnStartNextFight");
        if (Scene is not { } scene) return;
        if (IsAutoBattle && !IsRecord && !scene.IsMultipleAutoBattle()) SetAutoMasterSkill(ETeamType.Attacker, true);
        FightBoutEnd();
        // Set before the caching starts, because OnCacheNextFinish returns at once without it,
        // however soon everything is ready.
        isWaveAwaited = true;
        var combiner = new AsyncCombiner();
        CacheNextBattleRes(combiner);
        combiner.AddCompletionCall(OnCacheNextFinish);
        combiner.RefreshAsyncHandles();
    }

    private void OnCacheNextFinish()
    {
        if (!isWaveAwaited) return;
        EndEffects();
        Scene?.Battle.LoadNextTeams();
        OnLoadNextFinish();
    }

    private void OnLoadNextFinish()
    {
        Log.Debug("OnLoadNextFinish");
        Try(static () => CallLuaProgress?.Invoke(1));
        FightBoutStart();
        if (View != null) View.ReInit();
        Scene?.Battle.DispatchEvent(EBattleStateView.StartNextFight);
        Scene?.Battle.DispatchEvent(EBattleStateView.ShowExpression, 0);
    }

    /// <summary>Whoever waits for a further team gets it, whatever the type of the battle.</summary>
    private void OnBoutEndWait() => GameUtility.DelayRun(this, BoutEndDelay, () =>
    {
        // Checked when the delay ends, not when it starts, so a battle that has gone or stopped
        // waiting meanwhile loads no team.
        if (Scene?.Battle is { WaitNextBattle: true } battle) battle.LoadNexBout();
    });

    private void OnSummonBorn(Fighter summon)
    {
        if (summon.UnitType == EUnitType.Summon && View != null) View.EnterBattleSummon(summon, summon.SummonCfg);
    }

    private void OnSummonDie(SummonMoment moment)
    {
        if (moment.Summon is { UnitType: EUnitType.Summon } summon && View != null) View.ExitBattleSummon(summon, summon.SummonCfg);
    }

    private void OnAwaitFighterEnter(Fighter fighter)
    {
        if (View != null) View.EnterAwaitFighter(fighter);
    }
}
