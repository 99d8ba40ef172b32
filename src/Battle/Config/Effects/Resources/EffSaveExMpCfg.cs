/// <summary>
/// Reads a limit and a percentage from parameters 0 and 1, and Fill hands both to the effect.
/// </summary>
public sealed class EffSaveExMpCfg : EffectCfg<EffSaveExMp>
{
    public readonly long LimitNum;
    public readonly double Percent;

    public EffSaveExMpCfg(battle_effect_cfg row) : base(row, 2)
    {
        // Read as an int, then widened.
        LimitNum = Whole(0);
        Percent = Plain(1);
    }

    protected override void Fill(EffSaveExMp effect)
    {
        effect.LimitNum = LimitNum;
        effect.Percent = Percent;
    }
}
