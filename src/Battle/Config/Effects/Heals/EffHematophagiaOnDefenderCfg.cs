/// <summary>
/// Makes EffHematophagiaOnDefender effects with an UpValue that is read once and kept without
/// scaling.
/// </summary>
public sealed class EffHematophagiaOnDefenderCfg : EffectCfg<EffHematophagiaOnDefender>
{
    public readonly double UpValue;

    public EffHematophagiaOnDefenderCfg(battle_effect_cfg row) : base(row, 1)
    {
        UpValue = Plain(0);
    }

    protected override void Fill(EffHematophagiaOnDefender effect) => effect.UpValue = UpValue;
}
