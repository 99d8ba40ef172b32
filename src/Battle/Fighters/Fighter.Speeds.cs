/*
 * Turns a fighter's speed slots into the three factors that its AI keeps. The refresh methods
 * share SpeedFactor and differ in their slots and upper limit; without an AI they do nothing. The
 * factors are stored results, so SetProp calls the matching refresh after it has stored one of
 * these slots.
 */
using static BattleDef;

public partial class Fighter
{
    private const double LeastSpeed = 0.5;
    private const double MostEventSpeed = 3;

    public void RefreshCdPublicPercent()
    {
        if (AI != null)
        {
            AI.fCdPublicPercent = SpeedFactor(EFightProp.EffPublicSpeedPercent, EFightProp.EffPublicSpeedDecreasePercent,
                EFightTransProp.fCdPublicPercent, double.MaxValue);
        }
    }

    public void RefreshCdSkillPercent()
    {
        if (AI != null)
        {
            AI.fCdSkillPercent = SpeedFactor(EFightProp.EffSkillSpeedPercent, EFightProp.EffSkillSpeedDecreasePercent,
                EFightTransProp.fCdSkillPercent, double.MaxValue);
        }
    }

    public void RefreshEventFrameAccPercent()
    {
        if (AI != null)
        {
            AI.fEventFrameAccPercent = SpeedFactor(EFightProp.EffEventSpeedPercent, EFightProp.EffEventSpeedDecreasePercent,
                EFightTransProp.fEventFrameAccPercent, MostEventSpeed);
        }
    }

    /// <summary>
    /// Decreases divide instead of being subtracted: scaled to 0.5 and 0.25, the slots give 1.5 /
    /// 1.25 = 1.2, and a net transfer of 0.1 makes that 1.32. The limits come last.
    /// </summary>
    private double SpeedFactor(EFightProp increase, EFightProp decrease, EFightTransProp transfer, double most)
    {
        var divisor = 1 + (Data[decrease] * LongToFloat);
        var factor = (1 + (Data[increase] * LongToFloat)) / (BattleUtils.LessEqual(divisor, 0) ? 1 : divisor);
        factor += factor * (Data.TransIncreaseProps[(int)transfer] - Data.TransDecreaseProps[(int)transfer]) * LongToFloat;
        return BattleScene.Fixed(Math.Min(Math.Max(factor, LeastSpeed), most));
    }
}
