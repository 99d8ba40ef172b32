/// <summary>
/// Passes parameter 0 to each EffHematophagiaFromAll as UpValue, or 0 when the row is empty.
/// </summary>
public sealed class EffHematophagiaFromAllCfg : EffectCfg<EffHematophagiaFromAll>
{
    public readonly double UpValue;

    public EffHematophagiaFromAllCfg(battle_effect_cfg row) : base(row, 1)
    {
        UpValue = Plain(0);
    }

    protected override void Fill(EffHematophagiaFromAll effect) => effect.UpValue = UpValue;
}
