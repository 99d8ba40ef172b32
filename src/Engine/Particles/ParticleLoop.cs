namespace Engine.Particles;

/// <summary>Moves all particles after whatever animation has moved, and lets trails follow once everything has its place.</summary>
internal static class ParticleLoop
{
    private const int Order = 300;

    public static readonly RunningSet<ParticleSystem> Systems = new("Particles", static system => system.Step());
    public static readonly RunningSet<TrailRenderer> Trails = new("Trail", static trail => trail.Follow());

    public static void Start()
    {
        Systems.Clear();
        Trails.Clear();
        FrameLoop.Attach(FramePhase.Resume, Order, Systems.Run);
        FrameLoop.Attach(FramePhase.LateUpdate, Order, Trails.Run);
    }
}
