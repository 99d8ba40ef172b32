namespace Game.Effects.Small;

/// <summary>While it is on, the whole game runs slower or faster.</summary>
public sealed class CustomTimeScale : Component
{
    public float TimeScale = 0.5f;

    protected override void OnEnable() => Clock.Scale = TimeScale;

    protected override void OnLateUpdate() => Clock.Scale = TimeScale;

    protected override void OnDisable() => Clock.Scale = 1;
}
