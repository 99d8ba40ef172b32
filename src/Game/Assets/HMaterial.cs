namespace ResourceLoad;

public sealed class HMaterial : HRes
{
    public override Type GetRealType() => typeof(Material);
}
