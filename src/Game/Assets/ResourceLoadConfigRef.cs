namespace ResourceLoad;

/// <summary>Brings the loader's settings into the first scene.</summary>
[OwnContentOnly]
public sealed class ResourceLoadConfigRef : Component
{
    public ResourceLoadConfig? mConfig;
}
