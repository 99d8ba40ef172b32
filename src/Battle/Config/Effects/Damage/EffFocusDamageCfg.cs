/// <summary>
/// Makes EffFocusDamage effects from Percent and Rate, in that order; a row with one parameter
/// gives 0 for both.
/// </summary>
public sealed class EffFocusDamageCfg : DamageCfg<EffFocusDamage>
{
    public readonly double Percent;
    public readonly double Rate;

    public EffFocusDamageCfg(battle_effect_cfg row) : base(row, 2)
    {
        Percent = Plain(0);
        Rate = Plain(1);
    }

    protected override void Fill(EffFocusDamage effect)
    {
        base.Fill(effect);
        effect.Percent = Percent;
        effect.Rate = Rate;
    }
}
