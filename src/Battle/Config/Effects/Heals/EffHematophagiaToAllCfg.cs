/// <summary>
/// Gives each EffHematophagiaToAll the row's first parameter as UpValue, with no conversion.
/// </summary>
public sealed class EffHematophagiaToAllCfg : EffectCfg<EffHematophagiaToAll>
{
    public readonly double UpValue;

    public EffHematophagiaToAllCfg(battle_effect_cfg row) : base(row, 1)
    {
        UpValue = Plain(0);
    }

    protected override void Fill(EffHematophagiaToAll effect) => effect.UpValue = UpValue;
}
