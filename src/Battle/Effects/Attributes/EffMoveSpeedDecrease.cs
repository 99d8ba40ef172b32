using static BattleDef;

public sealed class EffMoveSpeedDecrease() : PropChangeEffect(EFightProp.EffMoveSpeedDecreasePercent)
{
    public long DecreaseValue;

    protected override long Amount => DecreaseValue;
}
