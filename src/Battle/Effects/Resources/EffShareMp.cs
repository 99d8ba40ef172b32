using static BattleDef;

public sealed class EffShareMp : BaseEffect
{
    public double SharePercent;
    public EShareMpType ShareMpType;
    public EShareMpType2 ShareMpType2;
}
