namespace Engine.Particles;

/// <summary>Moves all particles after whatever animation has moved, and lets trails follow once everything has its place.</summary>
internal static class ParticleLoop
{
    private const int Order = 300;

    /// <summary>In all systems that are switched on: each alone may be harmless.</summary>
    private const int MostParticles = 200_000;

    public static readonly LimitNote Full = new("There are more particles than there is room for, and some are left out");

    public static readonly RunningSet<ParticleSystem> Systems = new("Particles", static system => system.Step());
    public static readonly RunningSet<TrailRenderer> Trails = new("Trail", static trail => trail.Follow());

    /// <summary>How many more particles there is room for.</summary>
    public static int Room { get; set; }

    public static void Start()
    {
        Room = MostParticles;
        Systems.Clear();
        Trails.Clear();
        FrameLoop.Attach(FramePhase.Resume, Order, Step);
        FrameLoop.Attach(FramePhase.LateUpdate, Order, Trails.Run);
    }

    private static void Step()
    {
        Room = MostParticles;
        Systems.Run(static system => Room -= system.Peak);
        Systems.Run();
    }
}
