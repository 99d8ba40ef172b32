namespace ResourceLoad;

public sealed class HFont : HRes
{
    public override Type GetRealType() => typeof(Font);
}
