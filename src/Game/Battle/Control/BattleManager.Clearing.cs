public sealed partial class BattleManager
{
    /// <summary>
    /// The player leaves the game: a battle goes at once, however far it has come, and nobody hears of a result. What earlier ones have
    /// parked goes too.
    /// </summary>
    public static void Abort()
    {
        if (IsBattleRun) Inst.BreakOff();
        foreach (var pool in Pools) FPoolManager.Instance.DestroyPool(pool);
    }

    /// <summary>Ends the controller with everything that stands below it.</summary>
    public new void Destroy()
    {
        if (this == null) return;
        Log.Info("Battlemanager.Destroy");
        IsDispose = true;
        try
        {
            ClearRes(false);
        }
        finally
        {
            Node.DestroyNow();
            if (ReferenceEquals(_Inst, this)) _Inst = null;
        }
    }

    /// <summary>Takes a battle apart. What is borrowed goes back to its pools.</summary>
    /// <param name="isRecord">The same battle is about to be shown again: its stage stays.</param>
    public void ClearRes(bool isRecord)
    {
        UnLoadVirtualCamera();
        if (SceneTemplate != null)
        {
            if (StageVisualCamera is { } camera)
            {
                camera.DestroyNow();
                if (GraphicsManager.Instance != null) GraphicsManager.Instance.RefreshCurrentVisualCamera();
            }
            if (!isRecord) (SceneTemplate, HasTurnCamera) = (null, false);
        }
        if (!FighterRoot.Active) HideFighterRootItem(true);
        DropTransition();
        DropWorld();
        FPoolManager.Instance.CleanPool(Def.Pool_Battle_Defender_Effect);
        if (View != null) View.Node.DestroyNow(); // while its layers still find the controller
        View = null;
        BattleResManager.Inst.ClearCache();
        ForgetSides();
        isForceAutoJointSkill = false;
        appointAutoSkillType = EAppointAutoSkillType.None;
        TopDescribe = "";
        RecordDamage = 0;
        if (!isRecord) ExSpeedIndex = 0;
    }

    public void Clear() => RemoveEvent();

    /// <summary>The world goes with everything that shows it. What scripts have set for the next battle stays.</summary>
    private void DropWorld()
    {
        Scene?.Battle.SetStillNone();
        BattleView.RefreshbattlePauseView(false);
        if (Scene is { } scene)
        {
            scene.BattleSettlementClearEffect();
            scene.Battle.ExitBattle();
            scene.Battle.BattleOver = true;
        }
        PutViewsInPool();
        Scene?.Destroy();
        Scene = null;
        statistics = null;
        foreach (var view in SceneObjects.Values)
            if (view != null) view.Node.Destroy();
        SceneObjects.Clear();
        Clear();
        ForgetBattle();
    }

    private void BreakOff()
    {
        var models = SceneObjects.Values.SelectMany(static view => new[] { view.Loaded, view.TransLoaded }).ToArray();
        Destroy();
        // else they would wait out of sight for their pool
        foreach (var model in models)
            if (model != null) model.DestroyNow();
        if (Engine.Objects.Scene.Find(InterfacePath) is { } unbound) unbound.DestroyNow();
        AudioManager.Instance.StopAllSound();
        AudioManager.Instance.ClearSoundSourceCache();
        AudioManager.Instance.StopMusic();
    }

    private void PutViewsInPool()
    {
        foreach (var view in SceneObjects.Values.ToArray())
        {
            if (view == null) continue;
            if (view is FighterView fighterView) FreezePose(fighterView);
            view.PutInPool();
        }
        foreach (var decoration in Node.GetAll<BaseEffectView>(Reach.AllBelow))
        {
            decoration.Remove();
            decoration.RemoveDelay();
        }
    }

    private void ForgetBattle()
    {
        CommonEffect.Instance.SetGhostFadeState(false);
        CommonEffect.Instance.Clear();
        BattleCommonEff?.Dispose();
        BattleCommonEff = null;
        StillFrameEffect?.Clear();
        StillFrameEffect = null;
        battleGuideManager = null;
        battleHubBubbleManager?.Stop();
        battleHubBubbleManager = null;
        CacheBattleEffectsLoaded.Clear();
        CacheBattleEffectsPathLoaded.Clear();
        ConnectView.Clear();
        checkRolePath.Clear();
    }

    private void ForgetSides() => (isServerAutoBattle, IsObserverLeft) = (false, true);
}
