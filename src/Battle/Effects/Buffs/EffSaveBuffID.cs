public sealed class EffSaveBuffID : BaseEffect
{
}
