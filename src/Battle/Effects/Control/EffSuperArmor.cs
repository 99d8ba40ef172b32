public sealed class EffSuperArmor : BaseEffect
{
    public int SuperArmorType;
    public double Rate;

    public static bool IsSuperArmor(EffectSys container, BaseEffect effect) => false;
}
