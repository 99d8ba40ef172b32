/// <summary>
/// Copies parameter 0 to each EffHpRecover as EffHpPercent, without scaling or a range check.
/// </summary>
public sealed class EffHpRecoverCfg : EffectCfg<EffHpRecover>
{
    public readonly double EffHpPercent;

    public EffHpRecoverCfg(battle_effect_cfg row) : base(row, 1)
    {
        EffHpPercent = Plain(0);
    }

    protected override void Fill(EffHpRecover effect) => effect.EffHpPercent = EffHpPercent;
}
