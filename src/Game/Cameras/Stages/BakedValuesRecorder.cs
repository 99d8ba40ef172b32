namespace Game.Cameras.Stages;

/// <summary>Notes of the scene's authors. The running game has no use for them.</summary>
public class BakedValuesRecorder : Component
{
    public Color BakedAmbientColor;
    public Color BakedFogColor;

    protected override void OnCreate() => Destroy();
}
