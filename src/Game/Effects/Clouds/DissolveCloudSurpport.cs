namespace Game.Effects.Clouds;

/// <summary>The frame of the clouds.</summary>
public sealed class DissolveCloudSurpport : Component
{
    protected override void OnUpdate() => DissolveCloudManager.Instance.CustomUpdate();
}
