namespace Engine.Physics;

/// <summary>Knows how fast its node moves.</summary>
public sealed class MovingBody : Component
{
    private Vector3 last;

    /// <summary>Units a second, from the last fixed step.</summary>
    public Vector3 Velocity { get; private set; }

    protected override void OnEnable()
    {
        last = Transform.Position;
        Velocity = Vector3.Zero;
    }

    protected override void OnFixedStep()
    {
        var now = Transform.Position;
        Velocity = (now - last) / Clock.FixedStep;
        last = now;
    }
}
