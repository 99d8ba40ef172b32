public sealed class EffSuperArmor : BaseEffect
{
    public int SuperArmorType;
    public double Rate;
}
