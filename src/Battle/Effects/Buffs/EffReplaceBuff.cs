using static BattleDef;

public sealed class EffReplaceBuff : BaseEffect
{
    public EEffectTransType[]? transTypes;
    public double Rate;

    public bool TryDoReplace(BaseEffect effect) => false;
}
