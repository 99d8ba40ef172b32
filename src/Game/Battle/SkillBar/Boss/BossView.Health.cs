using static BattleDef;

// One bar for each layer of hit points, in three colours that repeat. The next layer's bar lies behind the present one.
public sealed partial class BossView
{
    private const float ShakeLow = 6, ShakeHigh = 10, HeavyPart = 0.1f, TrailSeconds = 1, ShakeSeconds = 0.5f;
    private const int Swings = 20;

    private static readonly string[] HpBarImage = ["ui-zd-img-xuetiaohong", "ui-zd-img-xuetiaohuang", "ui-zd-img-xuetiaolan"];
    private static readonly Color[] HpBarColor = [new(1, 0.5f, 0.5f), new(1, 0.95f, 0.51f), new(0.68f, 0.94f, 1)];

    private LumoImage? HpSlider, NextBar, GrayBG;
    private LumoText? HpLayerTxt;
    private UiRect? HpRoot;

    private BossLayers layers = BossLayers.Of(1, 1);
    private long lastLayer;

    private void BindHealth()
    {
        HpRoot = Transform.Find("HpBar") as UiRect;
        HpSlider = Transform.Part<LumoImage>("HpBar/HpSlider/HP");
        HpLayerTxt = Transform.Part<LumoText>("HpBar/HpSlider/TxtHpLayer");
        NextBar = Transform.Part<LumoImage>("HpBar/NextBar");
        GrayBG = Transform.Part<LumoImage>("HpBar/GrayBG");
    }

    private void SetLayers(Fighter boss)
    {
        if (boss.Data is not { } data) return;
        layers = BossLayers.Of(Math.Max(data[EFightProp.MaxHp], 1), data.Cfg?.HPNum ?? 1);
        lastLayer = layers.Count;
        HpLayerTxt.Write("X" + layers.Count);
        HpSlider.Fill(Math.Max((float)(data[EFightProp.Hp] - layers.BelowTop) / layers.Top, 0));
    }

    private void OnPropChange(PropChange change)
    {
        if (change.Prop == EFightProp.Hp && BindSceneObject?.Data is { } data) SetHp(data[EFightProp.Hp], change.Loss);
    }

    private void OnKill()
    {
        if (BindSceneObject?.Data is { } data) SetHp(0, data[EFightProp.Hp]);
    }

    private void SetHp(long hp, long loss)
    {
        var rest = Math.Max(hp, 0);
        var layer = layers.LayerOf(rest);
        var isTop = layer == layers.Count;
        var fill = isTop ? (float)(rest - layers.BelowTop) / layers.Top : (float)(rest % layers.Size) / layers.Size;
        HpLayerTxt.Write("X" + layer);
        if (loss >= 1) HpShake((isTop ? layers.Top : layers.Size) * HeavyPart < loss ? ShakeHigh : ShakeLow);

        NextBar.Show(layer >= 2);
        if (NextBar != null && layer >= 2) NextBar.SpriteName = HpBarImage[ColourOf(layer - 1)];
        Trail(layer, fill);
        if (HpSlider != null) HpSlider.SpriteName = HpBarImage[ColourOf(layer)];
        HpSlider.Fill(fill);
        lastLayer = layer;
    }

    private int ColourOf(long layer) => (int)((layers.Count - layer) % HpBarImage.Length);

    /// <summary>The pale bar follows; in a new layer it starts from full.</summary>
    private void Trail(long layer, float fill)
    {
        if (GrayBG is not { } trail || trail == null) return;
        trail.Color = HpBarColor[ColourOf(layer)];
        if (layer > 0 && layer != lastLayer) trail.FillAmount = 1;
        Tweens.Kill(trail);
        Tweens.To(trail, () => trail.FillAmount, amount => trail.FillAmount = amount, fill, TrailSeconds);
    }

    private void HpShake(float strength)
    {
        if (HpRoot is not { } bar || bar == null) return;
        Tweens.Kill(bar);
        bar.AnchoredPosition = Vector2.Zero;
        Tweens.Shake(bar, () => bar.AnchoredPosition3D, at => bar.AnchoredPosition3D = at, new(0, strength, 0), ShakeSeconds, Swings, randomness: 0)
            .Snapped().Eased(Ease.CubicOut);
    }
}
