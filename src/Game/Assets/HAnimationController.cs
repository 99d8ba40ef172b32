namespace ResourceLoad;

public sealed class HAnimationController : HRes
{
    public override Type GetRealType() => typeof(AnimationController);
}
