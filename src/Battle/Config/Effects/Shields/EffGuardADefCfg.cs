/// <summary>
/// Reads DmgDR from parameter 0 at construction, and Fill hands it to the effect.
/// </summary>
public sealed class EffGuardADefCfg : EffectCfg<EffGuardADef>
{
    public readonly double DmgDR;

    public EffGuardADefCfg(battle_effect_cfg row) : base(row, 1)
    {
        DmgDR = Plain(0);
    }

    protected override void Fill(EffGuardADef effect) => effect.DmgDR = DmgDR;
}
