namespace Engine.Particles;

/// <summary>Many short-lived pictures: flames, sparks, rain. Follows game time.</summary>
[Requires(typeof(ParticleRenderer))]
public sealed partial class ParticleSystem : Component
{
    /// <summary>More than any scene can show; templates also come from outside.</summary>
    private const int MostParticles = 100_000;

    /// <summary>In seconds; with <see cref="Loop"/> the bursts come again after it, else nothing more is born.</summary>
    [Stored] public float Duration { get; set; } = 5;
    [Stored] public bool Loop { get; set; } = true;

    /// <summary>Whenever the node is activated, from nothing.</summary>
    [Stored] public bool PlayOnEnable { get; set; } = true;

    /// <summary>Particles a second.</summary>
    [Stored] public float EmissionRate { get; set; } = 10;
    [Stored] public ParticleBurst[] Bursts { get; set; } = [];
    [Stored] public int MaxParticles { get; set => field = Math.Min(value, MostParticles); } = 1000;

    /// <summary>0 freezes.</summary>
    [Stored] public float SimulationSpeed { get; set; } = 1;

    /// <summary>As a share of the earth's; below 0 they rise.</summary>
    [Stored] public float Gravity { get; set; }
    [Stored] public ParticleSpace Space { get; set; }
    [Stored] public Transform? CustomSpace { get; set; }

    [Stored] public ValueRange StartLifetime { get; set; } = 5;
    [Stored] public ValueRange StartSpeed { get; set; } = 5;
    [Stored] public ValueRange StartSize { get; set; } = 1;

    /// <summary>In degrees, drawn for each axis: meshes tumble, pictures turn by z alone.</summary>
    [Stored] public ValueRange StartRotation { get; set; } = 0;
    [Stored] public ColorRange StartColor { get; set; } = Color.White;

    [Stored] public ParticleShape Shape { get; set; } = ParticleShape.Cone;

    /// <summary>The edges of a box; x is the radius of the others.</summary>
    [Stored] public Vector3 ShapeSize { get; set; } = Vector3.One;

    /// <summary>How far a cone opens, in degrees from its axis.</summary>
    [Stored] public float ShapeAngle { get; set; } = 25;

    /// <summary>These run from 0, birth, to 1, death.</summary>
    [Stored] public Curve? SizeOverLife { get; set; }

    /// <summary>Degrees a second about each axis.</summary>
    [Stored] public Curve? SpinOverLife { get; set; }
    [Stored] public ColorKeys? ColorOverLife { get; set; }

    /// <summary>How many pictures the texture holds beside and above each other; the first is at its top left.</summary>
    [Stored] public Vector2 SheetTiles { get; set; } = Vector2.One;

    /// <summary>The number of the picture; without it they follow each other once in a life.</summary>
    [Stored] public Curve? SheetFrame { get; set; }

    /// <summary>Each particle draws a ribbon behind it, with the renderer's trail material.</summary>
    [Stored] public bool Trails { get; set; }

    /// <summary>In seconds.</summary>
    [Stored] public float TrailLifetime { get; set; } = 1;

    /// <summary>In sizes of the particle.</summary>
    [Stored] public float TrailWidth { get; set; } = 1;

    /// <summary>Another run each time it starts; else <see cref="Seed"/> decides, and equal seeds give equal runs.</summary>
    [Stored] public bool AutomaticSeed { get; set; } = true;
    [Stored] public uint Seed { get; set; }

    /// <summary>Until the last particle is gone.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>Seconds since the start.</summary>
    public float Time { get; private set; }
    public int Count { get; private set; }

    public void Play(bool children = true) => ForAll(children, static system =>
    {
        // one that was paused after its last birth only goes on
        if (!system.isEmitting && !(system.isPaused && system.HasRunOut)) system.BeginRun();
        system.isPaused = false;
    });

    /// <summary>Nothing more is born; what is there lives on unless it is cleared.</summary>
    public void Stop(bool children = true, bool clear = false)
    {
        ForAll(children, static system => system.isEmitting = false);
        if (clear) Clear(children);
    }

    public void Clear(bool children = true) => ForAll(children, static system =>
    {
        system.Count = 0;
        if (!system.isEmitting) system.IsPlaying = false;
    });

    /// <summary>Runs ahead and then stands still until it is played. Without fixed steps quicker and less exact.</summary>
    public void Simulate(float seconds, bool children = true, bool restart = true, bool fixedSteps = true)
    {
        var systems = Lists<ParticleSystem>.Take();
        Collect(children, systems);
        foreach (var system in systems)
        {
            if (restart || !system.IsPlaying) system.Restart();
            system.Run(seconds, fixedSteps ? LongestStep : CoarseStep, MostSteps);
            system.isPaused = true;
        }
        Lists<ParticleSystem>.Return(systems);
    }

    /// <summary>How many were written.</summary>
    public int GetParticles(Particle[] into)
    {
        var count = Math.Min(Count, into.Length);
        particles.AsSpan(0, count).CopyTo(into);
        return count;
    }

    public void SetParticles(ReadOnlySpan<Particle> changed)
    {
        var count = Grow(Math.Min(changed.Length, MaxParticles));
        changed[..count].CopyTo(particles);
        Count = count;
        boundsKnown = false;
    }

    protected override void OnEnable()
    {
        ParticleLoop.Systems.Join(this);
        if (!PlayOnEnable) return;
        Restart();
    }

    protected override void OnDisable()
    {
        ParticleLoop.Systems.Leave(this);
        (Count, isEmitting, IsPlaying) = (0, false, false);
        LeaveRoom();
    }

    private void ForAll(bool children, Action<ParticleSystem> call)
    {
        var systems = Lists<ParticleSystem>.Take();
        Collect(children, systems);
        foreach (var system in systems) call(system);
        Lists<ParticleSystem>.Return(systems);
    }

    private void Collect(bool children, List<ParticleSystem> systems)
    {
        if (children) Node.GetAll(systems, Reach.AllBelow);
        if (!systems.Contains(this)) systems.Add(this);
    }
}
