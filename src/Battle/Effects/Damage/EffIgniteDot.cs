using static BattleDef;

public sealed class EffIgniteDot : BaseEffect
{
    public int IgniteCount;
    public IgniteDotType IgniteType;
    public int DealType;
    public long[]? BuffSids;
}
