/// <summary>
/// Makes EffHematophagiaForAll effects with UpValue taken as it stands from the one required
/// parameter.
/// </summary>
public sealed class EffHematophagiaForAllCfg : EffectCfg<EffHematophagiaForAll>
{
    public readonly double UpValue;

    public EffHematophagiaForAllCfg(battle_effect_cfg row) : base(row, 1)
    {
        UpValue = Plain(0);
    }

    protected override void Fill(EffHematophagiaForAll effect) => effect.UpValue = UpValue;
}
