namespace ResourceLoad;

public sealed class HShaderVariantCollection : HRes
{
    public override Type GetRealType() => typeof(ShaderSet);
}
