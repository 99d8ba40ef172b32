namespace ResourceLoad;

/// <summary>Brings the loader's settings into the first scene.</summary>
public sealed class ResourceLoadConfigRef : Component
{
    public ResourceLoadConfig? mConfig;
}
