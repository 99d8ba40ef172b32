namespace Engine.Rendering;

/// <summary>A blow that the camera rig answers with a shake.</summary>
public sealed class ImpulseSource : Component
{
    public static event Action<ImpulseSource>? Generated;

    [Stored] public float Seconds { get; set; } = 0.3f;
    [Stored] public float Strength { get; set; } = 0.2f;
    [Stored] public int Vibrato { get; set; } = 100;

    public void Generate() => Generated?.Invoke(this);

    internal static void Reset() => Generated = null;
}
