namespace ResourceLoad;

public sealed class HAnimationClip : HRes
{
    public override Type GetRealType() => typeof(AnimationClip);
}
