public sealed class EffBalanceHp : BaseEffect
{
}
