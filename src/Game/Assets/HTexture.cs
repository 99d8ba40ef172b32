namespace ResourceLoad;

public sealed class HTexture : HRes
{
    public override Type GetRealType() => typeof(Texture);
}
