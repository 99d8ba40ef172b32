using static BattleDef;

public sealed class EffMoveSpeedChange() : PropChangeEffect(EFightProp.EffMoveSpeedChange)
{
    public long IncreasePercent;

    protected override long Amount => IncreasePercent;
}
