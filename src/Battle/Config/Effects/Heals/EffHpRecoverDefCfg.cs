/// <summary>
/// Makes EffHpRecoverDef effects with EffHpPercent from parameter 0; an empty row is logged and
/// gives 0.
/// </summary>
public sealed class EffHpRecoverDefCfg : EffectCfg<EffHpRecoverDef>
{
    public readonly double EffHpPercent;

    public EffHpRecoverDefCfg(battle_effect_cfg row) : base(row, 1)
    {
        EffHpPercent = Plain(0);
    }

    protected override void Fill(EffHpRecoverDef effect) => effect.EffHpPercent = EffHpPercent;
}
