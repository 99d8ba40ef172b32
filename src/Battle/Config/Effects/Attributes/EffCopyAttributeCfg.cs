/// <summary>
/// Carries four separate percents, for hp, atk, def and bre in that order, from parameters 0 to 3
/// to an EffCopyAttribute. They stay doubles from Plain, with no scaling or limit applied here.
/// </summary>
public sealed class EffCopyAttributeCfg : EffectCfg<EffCopyAttribute>
{
    public readonly double CopyHpPercent;
    public readonly double CopyAtkPercent;
    public readonly double CopyDefPercent;
    public readonly double CopyBrePercent;

    public EffCopyAttributeCfg(battle_effect_cfg row) : base(row, 4)
    {
        CopyHpPercent = Plain(0);
        CopyAtkPercent = Plain(1);
        CopyDefPercent = Plain(2);
        CopyBrePercent = Plain(3);
    }

    protected override void Fill(EffCopyAttribute effect)
    {
        effect.CopyHpPercent = CopyHpPercent;
        effect.CopyAtkPercent = CopyAtkPercent;
        effect.CopyDefPercent = CopyDefPercent;
        effect.CopyBrePercent = CopyBrePercent;
    }
}
