using static BattleDef;

// Hit points, the guard before them and virtual ones. Each slider also covers those that are drawn over it.
public sealed partial class BattleFighterTopItem
{
    private const int FlashTag = 98;
    private const float FlashIn = 0.05f, FlashLength = 0.07f, FlashOut = 0.2f, FlashAlpha = 0.6f;

    private static (float Hp, float Guard, float Virtual) Fractions(FighterData data)
    {
        long hp = data[EFightProp.Hp], max = data[EFightProp.MaxHp];
        var guard = Math.Max(data[EFightProp.EffGuardTotal] - data[EFightProp.EffGuardDmg], 0);
        var extra = Math.Max(data[EFightProp.VirtualHpMax] - data[EFightProp.VirtualHpCost], 0);
        var whole = Math.Max(hp + guard + extra, max);
        return (Share(hp, whole), Share(hp + guard, whole), Share(hp + guard + extra, whole));
    }

    private static float Share(long part, long whole) => (float)part / whole is > 0 and var share ? share : 0;

    private void ShowFractions(Fighter fighter)
    {
        if (fighter.Data is not { } data) return;
        var (hp, guard, extra) = Fractions(data);
        if (HpSlider != null) HpSlider.Value = hp;
        if (GuardSlider != null) GuardSlider.Value = guard;
        if (VirtualSlider != null) VirtualSlider.Value = extra;
    }

    private void Flash()
    {
        if (shiny == null || shinyBar == null) return;
        shiny.Show(true);
        shiny.Value = HpSlider != null ? HpSlider.Value : 0;
        Tweens.Kill(shinyBar);
        shinyBar.Alpha = 0;
        FadeFlash(FlashAlpha, FlashIn);
        TimerManager.RemoveTimer(EndFlash);
        TimerManager.AddTimer(FlashLength, EndFlash, once: true, ignoreScale: false, FlashTag);
    }

    private void EndFlash()
    {
        if (shiny != null && shiny.Node.Active) FadeFlash(0, FlashOut);
    }

    private void FadeFlash(float alpha, float seconds)
    {
        if (shinyBar is { } bar && bar != null) Tweens.To(bar, () => bar.Color, color => bar.Color = color, bar.Color with { A = alpha }, seconds);
    }

    private void OnKill()
    {
        if (HpSlider != null) HpSlider.Value = 0;
        if (GuardSlider != null) GuardSlider.Value = 0;
        if (VirtualSlider != null) VirtualSlider.Value = 0;
    }

    private void OnPropChange(PropChange change)
    {
        switch (change.Prop)
        {
            case EFightProp.Hp or EFightProp.EffGuardDmg or EFightProp.EffGuardTotal or EFightProp.VirtualHpCost or EFightProp.VirtualHpMax:
                KeepShownFor(2);
                if (change is { Prop: EFightProp.Hp, Shown.IsFloating: true }) Queue(change.Shown.Amount, change.IsCritical, DamageType.Normal);
                OnHpUpdate();
                break;
            case EFightProp.MaxHp:
                OnHpUpdate();
                break;
        }
    }
}
