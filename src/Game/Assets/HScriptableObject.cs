namespace ResourceLoad;

public sealed class HScriptableObject : HRes
{
    public override Type GetRealType() => typeof(DataAsset);
}
