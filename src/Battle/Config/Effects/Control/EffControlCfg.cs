/// <summary>
/// Reads parameter 0 with Plain and hands it to EffControl as its Percent.
/// </summary>
public sealed class EffControlCfg : EffectCfg<EffControl>
{
    public readonly double Percent;

    public EffControlCfg(battle_effect_cfg row) : base(row, 1)
    {
        Percent = Plain(0);
    }

    protected override void Fill(EffControl effect) => effect.Percent = Percent;
}
