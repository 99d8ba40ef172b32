namespace ResourceLoad;

public sealed class HShader : HRes
{
    public override Type GetRealType() => typeof(Shader);
}
