/// <summary>
/// Reads the share type from parameter 0 at construction, and Fill hands it to the effect.
/// </summary>
public sealed class EffShareDamageCfg : EffectCfg<EffShareDamage>
{
    public readonly int ShareType;

    public EffShareDamageCfg(battle_effect_cfg row) : base(row, 1)
    {
        ShareType = Whole(0);
    }

    protected override void Fill(EffShareDamage effect) => effect.ShareType = ShareType;
}
