using static BattleDef;

public sealed class EffAdsorbByTime() : AdsorbEffect(EMoveType.EffAdsorbByTime)
{
    public double MoveTime;

    protected override double Time() => MoveTime;
}
