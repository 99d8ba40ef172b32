/// <summary>
/// Takes the parameters from 0 on as custom ids and hands the array to an EffDispelCustomId.
/// </summary>
public sealed class EffDispelCustomIdCfg : EffectCfg<EffDispelCustomId>
{
    public readonly int[] CustomIdArr;

    public EffDispelCustomIdCfg(battle_effect_cfg row) : base(row, 1)
    {
        CustomIdArr = WholesFrom(0);
    }

    protected override void Fill(EffDispelCustomId effect) => effect.CustomIdArr = CustomIdArr;
}
