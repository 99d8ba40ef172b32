namespace ResourceLoad;

public sealed class HVideoClip : HRes
{
    public override Type GetRealType() => typeof(Film);
}
