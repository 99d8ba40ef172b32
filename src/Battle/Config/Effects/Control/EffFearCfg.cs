/*
 * Hands parameter 0 to EffFear as its Percent and passes Disappear to the base.
 */
using static BattleDef;

public sealed class EffFearCfg : EffectCfg<EffFear>
{
    public readonly double Percent;

    public EffFearCfg(battle_effect_cfg row) : base(row, 1, EFightState.Disappear)
    {
        Percent = Plain(0);
    }

    protected override void Fill(EffFear effect) => effect.Percent = Percent;
}
