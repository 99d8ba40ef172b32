public sealed class EffTrans : BaseEffect
{
}
