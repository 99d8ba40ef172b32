namespace Game.Effects.Small;

/// <summary>A part of a figure that shrinks as its bearer loses health, and is gone with the last of it.</summary>
public sealed class HealthScale : Component
{
    private const float Smallest = 0.4f, Gone = 0.001f, Pace = 2.5f;

    public Transform? Part;

    /// <summary>While the figure isn't drawn, neither is what hangs on the part.</summary>
    public SkinnedRenderer? Figure;

    /// <summary>From 0 to 1. Outside of battles everybody is well.</summary>
    [NotStored] public float Health = 1;

    private float size = 1;

    protected override void OnUpdate()
    {
        if (Part == null) return;
        var wanted = Health > 0 ? float.Lerp(Smallest, 1, Math.Min(Health, 1)) : Gone;
        size += Math.Clamp(wanted - size, -Pace * Clock.Delta, Pace * Clock.Delta);
        Part.LocalScale = new(Figure == null || Figure.Enabled ? size : Gone);
    }
}
