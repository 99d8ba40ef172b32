/// <summary>
/// Reads parameter 0 with Rounded, and Fill stores it as the DispelCount of an EffDispelDebuff.
/// </summary>
public sealed class EffDispelDebuffCfg : EffectCfg<EffDispelDebuff>
{
    public readonly int Count;

    public EffDispelDebuffCfg(battle_effect_cfg row) : base(row, 1)
    {
        Count = Rounded(0);
    }

    protected override void Fill(EffDispelDebuff effect) => effect.DispelCount = Count;
}
