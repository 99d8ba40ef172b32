public sealed class EffSetEnemy : BaseEffect
{
}
