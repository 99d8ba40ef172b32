namespace ResourceLoad;

[OwnContentOnly]
public sealed class ResourceManagerUpdate : Component
{
    protected override void OnUpdate() => ResourceManager.Instance.Update();
}
