// The glows on the button, and the banner that crosses the screen when the side casts.
public sealed partial class JointSkillItem
{
    private const long BannerRow = 7, GlowRow = 23, ArrowRow = 24;
    private const int BannerSound = 2035;

    private Transform? CacheEffect1, CacheEffect2, JointEff;
    private LumoRawImage? JointMaster, JointGhost;
    private LumoText? JointName;
    private bool isEffectInit;

    /// <summary>The battle waits for the banner.</summary>
    public void PlaySkillEff()
    {
        if (Manager.View == null) return;
        var seconds = RowOf(BannerRow)?.LifeTime ?? 0;
        Manager.View.Stage.Clear(seconds);
        if (JointEff == null) return;
        if (!JointEff.Node.Active) Manager.PlayLuaSound(BannerSound, 1);
        JointEff.Show(true);
        TimerManager.RemoveTimer(HideBanner);
        TimerManager.AddTimer(seconds, HideBanner, once: true, ignoreScale: false, 0);
    }

    private static fight_effect_cfg? RowOf(long id) => ConfigManager.Instance.GetConfigFromDic<fight_effect_cfg>(id);

    private void HideBanner() => JointEff.Show(false);

    private void CreateEff()
    {
        if (isEffectInit) return;
        isEffectInit = true;
        Spawn(GlowRow, Light != null ? Light.Transform : null, effect => CacheEffect1 = effect);
        Spawn(ArrowRow, skillDragArrow != null ? skillDragArrow.Transform : null, effect => CacheEffect2 = effect);
        if (Launcher.Inst == null || Launcher.Inst.TopUIRoot == null) return;
        Load(BannerRow, Launcher.Inst.TopUIRoot.Transform.Find("TopLayer"), banner =>
        {
            banner.LocalScale = Vector3.One;
            banner.Show(false);
            JointEff = banner;
            JointMaster = banner.Part<LumoRawImage>("Role/ui_jn_pic_role1Node/ui_jn_pic_role01");
            JointGhost = banner.Part<LumoRawImage>("Role/ui_jn_pic_role2Node/ui_jn_pic_role02");
            JointName = banner.Part<LumoText>("Name");
            LoadBanner();
        });
    }

    private void LoadBanner()
    {
        if (GhostSkill?.Cfg is not { PassiveGhost: false } cfg) return;
        if (JointMaster != null) JointMaster.LoadImage(BannerPath + cfg.CombineM);
        if (JointGhost != null) JointGhost.LoadImage(BannerPath + cfg.CombineG);
        JointName.Write(GameUtility.GetLanguageString((int)cfg.Brief));
    }

    private void Spawn(long row, Transform? parent, Action<Transform> arrived) => Load(row, parent, effect =>
    {
        CommonEffect.Instance.SetEffectBright(effect.Node, true);
        effect.Centre();
        effect.Node.GetOrAdd<UIParticleOrderChange>();
        arrived(effect);
    });

    private void Load(long row, Transform? parent, Action<Transform> arrived)
    {
        if (parent == null || RowOf(row) is not { Path: { Length: > 0 } path }) return;
        FPoolManager.Instance.LoadObjectFromPool(path, parent, (_, effect) =>
        {
            if (effect == null) return;
            if (this == null) PutBack(effect);
            else arrived(effect);
        }, Def.Pool_Battle_Usually);
    }

    private static void PutBack(Transform? effect)
    {
        if (effect != null && FPoolManager.Instance is { } pools) pools.PutInPool(effect, Def.Pool_Battle_Usually);
    }

    private void DropEffects()
    {
        TimerManager.RemoveTimer(HideBanner);
        foreach (var effect in (ReadOnlySpan<Transform?>)[CacheEffect1, CacheEffect2])
        {
            if (effect == null) continue;
            if (effect.Node.Get<UIParticleOrderChange>() is { } order)
            {
                ResetCacheEffect(effect, order.mCanvas);
                order.DestroyNow();
            }
            PutBack(effect);
        }
        PutBack(JointEff);
    }

    /// <summary>Gives the effect its own sorting orders back: the next canvas will lift it anew.</summary>
    private static void ResetCacheEffect(Transform effect, Canvas? canvas)
    {
        if (canvas == null) return;
        var lift = canvas.SortingOrder;
        foreach (var renderer in effect.Node.GetAll<Renderer>(Reach.AllBelow)) renderer.SortingOrder -= renderer is MeshRenderer or TrailRenderer ? lift + 1 : lift;
        foreach (var nested in effect.Node.GetAll<Canvas>(Reach.AllBelow)) nested.SortingOrder -= lift;
    }
}
