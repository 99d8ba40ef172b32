namespace ResourceLoad;

public sealed class HAudioCilp : HRes
{
    public override Type GetRealType() => typeof(Sound);
}
