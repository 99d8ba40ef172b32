namespace ResourceLoad;

public sealed class ShaderVariantCollectionInfo(ShaderSet collection)
{
    public string mName = collection.Name;
    public bool mIsWarmUp;
    public ShaderSet mCollection = collection;
}
