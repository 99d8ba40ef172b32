using static BattleDef;

// Hit points with the guard over them, energy, stars, and the look of the fallen.
public sealed partial class SkillItem
{
    private const long StarsRow = 26, GaugeHero = 123150000;
    private const float FullBar = 0.97f;
    private const string StarImgName = "ui_ty_kapaipinjie_";

    private static readonly string[] Tiers = ["hui", "lan", "zi", "cheng", "hong", "baijin", "xuancai"];
    private static readonly string[] RoleBgStr = Array.ConvertAll(Tiers, static tier => $"ui_zd_ing_kapai{tier}2");
    private static readonly string[] RoleBGKuangStr = Array.ConvertAll(Tiers, static tier => $"ui_zd_ing_kapai{tier}1");

    /// <summary>Star grades of each tier of quality.</summary>
    private int[][]? QualityStar;

    private Slider? HpSlider, GuardSlider, CurCostCount;
    private Node? HpBackground, MpHandle, StarContent;
    private LumoImage? roleBg, roleBgKuang, BG2, ExtraUI;
    private LumoImage?[] StarObjs = [];
    private Transform? gauge;
    private string gaugePath = "";
    private bool isDeadShown;
    private int Cost;
    private long mp;

    private long Mp
    {
        get => mp;
        set
        {
            mp = value;
            Cost = (int)value;
            var share = Math.Min((float)value / (fighter?.MaxMp ?? 0), 1);
            if (share is < 0 or > FullBar) MpHandle.Show(false);
            if (CurCostCount != null) CurCostCount.Value = Math.Max(share, 0);
        }
    }

    /// <summary>A gauge that only some heroes have.</summary>
    public void SetExtra(Fighter? f)
    {
        if (f is not { IsDie: false } || rootCard == null || CardOf(f) is not { BattleViewExUi: var path } || path == gaugePath) return;
        DropExtra();
        gaugePath = path;
        if (path == "") return;
        FPoolManager.Instance.LoadObjectFromPool(path, rootCard.Find("ExtraUI"), (_, arrived) =>
        {
            if (arrived == null)
            {
                Log.Error("cfg not is right");
                return;
            }
            if (this == null || path != gaugePath)
            {
                FPoolManager.Instance.PutInPool(arrived);
                return;
            }
            gauge = arrived;
            gauge.Centre();
            gauge.LocalEuler = Vector3.Zero;
            ExtraUI = gauge.Part<LumoImage>("Value");
            ShowExtra();
        });
    }

    private void DropExtra()
    {
        if (gauge != null && FPoolManager.Instance is { } pools) pools.PutInPool(gauge);
        (gauge, gaugePath, ExtraUI) = (null, "", null);
    }

    private static card_cfg? CardOf(Fighter fighter) => ConfigManager.Instance.GetConfigFromDic<card_cfg>(fighter.Data?.Cfg?.CardID ?? 0);

    private void BindBars(Transform card)
    {
        HpSlider = card.Part<Slider>("Content/HpSlider");
        GuardSlider = card.Part<Slider>("Content/GuardSlider");
        CurCostCount = card.Part<Slider>("Content/Slider");
        MpHandle = card.NodeAt("Content/Slider/GameObject/Handle Slide Area/Handle");
        HpBackground = card.NodeAt("Content/Background");
        BG2 = card.Part<LumoImage>("Content/BG/bg2");
    }

    private void BindQuality(Transform card)
    {
        roleBg = card.Part<LumoImage>("kakuang");
        roleBgKuang = card.Part<LumoImage>("Content/jianbian");
        StarContent = card.NodeAt("Content/StarContent");
        StarContent.Show(true);
        StarObjs = new LumoImage?[StarContent != null ? StarContent.Transform.ChildCount : 0];
        for (var i = 0; i < StarObjs.Length; i++) StarObjs[i] = StarContent!.Transform.Part<LumoImage>(i.ToString());
        QualityStar ??= Array.ConvertAll((ConfigManager.Instance.GetConfigFromDic<battle_define_cfg>(StarsRow)?.Value ?? "").Split('|'),
            static tier => QVUtils.ToIntArray(tier, '+'));
    }

    private void RefreshHpAndGuard()
    {
        if (fighter?.Data is not { } data) return;
        long hp = data[EFightProp.Hp], guard = Math.Max(data[EFightProp.EffGuardTotal] - data[EFightProp.EffGuardDmg], 0);
        var whole = Math.Max(hp + guard, data[EFightProp.MaxHp]);
        if (HpSlider != null) HpSlider.Value = Math.Max((float)hp / whole, 0);
        if (GuardSlider != null) GuardSlider.Value = Math.Max((float)(hp + guard) / whole, 0);
    }

    private void ShowQuality(Fighter hero)
    {
        GetQuality((int)(hero.Data?.mStar ?? 0), out var quality, out var showStar);
        if (roleBg != null) roleBg.SpriteName = RoleBgStr[quality];
        if (roleBgKuang != null) roleBgKuang.SpriteName = RoleBGKuangStr[quality];
        for (var i = 0; i < StarObjs.Length; i++)
        {
            StarObjs[i].Show(i < showStar);
            if (i < showStar && StarObjs[i] is { } star) star.SpriteName = StarImgName + (quality + 1);
        }
    }

    /// <summary>The last tier that holds the grade; the stars count within the tier.</summary>
    private void GetQuality(int grade, out int quality, out int showStar)
    {
        quality = showStar = 0;
        for (var tier = 0; tier < Math.Min(QualityStar!.Length, Tiers.Length); tier++)
        {
            if (QualityStar[tier].Contains(grade)) (quality, showStar) = (tier, grade - QualityStar[tier][0]);
        }
    }

    private void ShowExtra()
    {
        if (ExtraUI != null && fighter is not null && CardOf(fighter)?.id == GaugeHero) ExtraUI.FillAmount = BattleFighterFootItem.FillOf(fighter.Data);
    }

    private void Revive()
    {
        SetDie(false);
        RefreshHpAndGuard();
        OnCdClear();
    }

    private void SetDie(bool isDead)
    {
        isDeadShown = isDead;
        die.Show(isDead);
        if (BG2 != null) BG2.Color = isDead ? Color.Black : Color.White;
        if (roleBg != null) roleBg.SetGray(isDead);
        if (roleBgKuang != null) roleBgKuang.SetGray(isDead);
        if (iconImg != null) iconImg.SetGray(isDead);
        StarContent.Show(!isDead);
        HpBackground.Show(!isDead);
        CurCostCount.Show(!isDead);
        GuardSlider.Show(!isDead);
        HpSlider.Show(!isDead);
        gauge.Show(!isDead);
        if (!isDead) return;
        timeNode.Show(false);
        CurEff.Show(false);
        MoveRoot(false);
        UseSkillEff.Show(false);
    }
}
