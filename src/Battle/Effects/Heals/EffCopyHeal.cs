using static BattleDef;

public sealed class EffCopyHeal : BaseHpRecoverEffect
{
    public double CopyPercent;
    public ECopyHealType CopyType;
}
