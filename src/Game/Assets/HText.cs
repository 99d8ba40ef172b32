namespace ResourceLoad;

public sealed class HText : HRes
{
    public override Type GetRealType() => typeof(TextFile);
}
