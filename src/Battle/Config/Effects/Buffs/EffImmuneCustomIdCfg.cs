/// <summary>
/// Loads a rate and custom ids for an EffImmuneCustomId; the rate comes first in the row, the ids
/// from parameter 1 on.
/// </summary>
public sealed class EffImmuneCustomIdCfg : EffectCfg<EffImmuneCustomId>
{
    public readonly int[] CustomIdArr;
    public readonly double Rate;

    public EffImmuneCustomIdCfg(battle_effect_cfg row) : base(row, 1)
    {
        CustomIdArr = WholesFrom(1);
        Rate = Plain(0);
    }

    protected override void Fill(EffImmuneCustomId effect)
    {
        effect.CustomIdArr = CustomIdArr;
        effect.Rate = Rate;
    }
}
