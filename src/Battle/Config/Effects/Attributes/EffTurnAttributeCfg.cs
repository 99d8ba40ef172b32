/// <summary>
/// Carries two property types, a turn type and two percents from an effect row to an
/// EffTurnAttribute. The row groups the types first, so PercentA is parameter 3, not next to
/// PropTypeA at 0.
/// </summary>
public sealed class EffTurnAttributeCfg : EffectCfg<EffTurnAttribute>
{
    public readonly int PropTypeA;
    public readonly int PropTypeB;
    public readonly int TurnType;
    public readonly double PercentA;
    public readonly double PercentB;

    public EffTurnAttributeCfg(battle_effect_cfg row) : base(row, 5)
    {
        PropTypeA = Whole(0);
        PropTypeB = Whole(1);
        TurnType = Whole(2);
        PercentA = Plain(3);
        PercentB = Plain(4);
    }

    protected override void Fill(EffTurnAttribute effect)
    {
        effect.PropTypeA = PropTypeA;
        effect.PropTypeB = PropTypeB;
        effect.TurnType = TurnType;
        effect.PercentA = PercentA;
        effect.PercentB = PercentB;
    }
}
