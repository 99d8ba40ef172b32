/// <summary>
/// Reads the recovery count from parameter 0 as a long, and Fill hands it on.
/// </summary>
public sealed class EffLXYChangeCfg : EffectCfg<EffLXYChange>
{
    public readonly long RecoverCount;

    public EffLXYChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        RecoverCount = Long(0);
    }

    protected override void Fill(EffLXYChange effect) => effect.RecoverCount = RecoverCount;
}
