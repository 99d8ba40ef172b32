namespace EngineCenter;

/// <summary>Keeps the sight free between a camera and a player: what stands in between fades.</summary>
public sealed class EntranceMono : Component
{
    public Transform? Source;
    public Transform? Target;

    /// <summary>Only things on this layer fade.</summary>
    public string Layer = "Mirror";
    public float FadeTime = 1;
    public float FinalAlpha;
    public bool DebugRay = true;

    private Action? updateCallback;

    public void SetPlayer(Transform? cam, Transform? player)
    {
        (Source, Target) = (cam, player);
        P2PCollisionSystem.Instance.Refresh(Source, Target, ref updateCallback, Layers.Mask(Layer), FadeTime, FinalAlpha);
    }

    protected override void OnUpdate() => updateCallback?.Invoke();

    protected override void OnDisable()
    {
        if (updateCallback is not null) P2PCollisionSystem.Instance.FreeAll();
    }
}
