/// <summary>
/// Reads parameter 0 with Rounded, and Fill stores it as the effect's DispelCount.
/// </summary>
public sealed class EffDispelBuffCfg : EffectCfg<EffDispelBuff>
{
    public readonly int Count;

    public EffDispelBuffCfg(battle_effect_cfg row) : base(row, 1)
    {
        Count = Rounded(0);
    }

    protected override void Fill(EffDispelBuff effect) => effect.DispelCount = Count;
}
