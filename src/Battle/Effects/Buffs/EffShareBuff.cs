using static BattleDef;

public sealed class EffShareBuff : BaseEffect
{
    public int shareMode;
    public EEffectTransType[]? transTypes;
    public double Rate;

    public static void DoShare(BaseEffect effect) { }
}
