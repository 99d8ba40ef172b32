/// <summary>
/// Reads a percentage, a time and an optional list of buff ids for the effect.
/// </summary>
public sealed class EffOverHealTurnGuardCfg : EffectCfg<EffOverHealTurnGuard>
{
    public readonly double TransPercent;
    public readonly double TransTime;
    public readonly long[]? BuffIds;

    public EffOverHealTurnGuardCfg(battle_effect_cfg row) : base(row, 1)
    {
        TransPercent = Plain(0);
        TransTime = Plain(1);
        // Null, not an empty array, when the row has no third parameter.
        BuffIds = ParamCount > 2 ? LongsFrom(2) : null;
    }

    protected override void Fill(EffOverHealTurnGuard effect)
    {
        effect.TransPercent = TransPercent;
        effect.TransTime = TransTime;
        effect.BuffIds = BuffIds;
    }
}
