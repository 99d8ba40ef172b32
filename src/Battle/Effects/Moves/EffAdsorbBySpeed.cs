using static BattleDef;

public sealed class EffAdsorbBySpeed() : AdsorbEffect(EMoveType.EffAdsorbBySpeed)
{
    private const double Creeping = 999;

    public double MoveSpeed;

    protected override double Time() => BattleUtils.EqualDouble(MoveSpeed, 0) ? Creeping : BattleScene.Fixed((Target - From).Magnitude / MoveSpeed);
}
