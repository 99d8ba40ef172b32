public sealed partial class BattleView
{
    /// <summary>There is no curtain: what waits for it goes on at once.</summary>
    public void ShowMask(CallBack? back) => back?.Invoke();

    /// <summary>A picture over the whole screen, while the battle waits.</summary>
    public void ShowSpecialView(string path, long sid, float time)
    {
        if (SpecialView == null) return;
        SpecialView.Show(true);
        Manager.Pause = true;
        EndSpecialViewAfter(time); // also when the picture never comes
        FPoolManager.Instance.LoadObjectFromPool(path, SpecialView, (_, view) =>
        {
            if (view != null) view.Node.GetOrAdd<UIParticleOrderChange>();
            EndSpecialViewAfter(time);
        });
    }

    /// <summary>The scripts announce the boss and finish the handle.</summary>
    public void ShowBossAppearEff(AsyncCombiner.AsyncHandle handle)
    {
        if (Manager.Scene?.Cfg is not { } stage || LuaManager.Instance.GetLuaEnv() is not { } scripts) return;
        using var show = scripts.Globals.GetPath<LuaFunction>("GlobalInterface.OpenMonsterShow");
        show?.Call(handle, stage.id);
    }

    private void EndSpecialViewAfter(float time)
    {
        TimerManager.RemoveTimer(EndSpecialView);
        TimerManager.AddTimer(time, EndSpecialView, once: true, ignoreScale: false, 0);
    }

    private void EndSpecialView()
    {
        if (SpecialView != null) SpecialView.Show(false);
        if (BattleManager.IsBattleRun) Manager.Pause = false;
    }

    private void BlurBehindSpecialView()
    {
        if (SpecialView == null) return;
        ShaderModel.Inst.CreateMaterial("BackBlurMat", "UI/BackBlur", blur =>
        {
            if (SpecialView == null || SpecialView.Node.Get<Graphic>() is not { } background) return;
            background.Material = blur;
            background.RaycastTarget = false;
        });
    }
}
