/*
 * Changes the velocity of the particles in each late update so that they are drawn towards Target.
 * The particles are copied into a buffer that is kept between updates, steered and written back.
 * Without a target or a particle system nothing is done.
 */
namespace Game.Effects.Scripts;

/// <summary>Pulls particles to a target, from everywhere with the same strength.</summary>
public sealed class EffectScript_ParticleTrace : Component
{
    public Transform? Target;

    /// <summary>Units a second that the speed grows in a second.</summary>
    public float CostTime = 1;

    private Particle[] particles = [];
    private ParticleSystem? particleSystem;

    protected override void OnStart() => particleSystem = Node.Get<ParticleSystem>();

    protected override void OnLateUpdate()
    {
        if (particleSystem == null || Target == null) return;
        if (particles.Length < particleSystem.Count) particles = new Particle[(int)BitOperations.RoundUpToPowerOf2((uint)particleSystem.Count)];
        var count = particleSystem.GetParticles(particles);
        var goal = Goal(particleSystem, Target.Position);
        for (var i = 0; i < count; i++)
        {
            var way = goal - particles[i].Position;
            // Normalizing leaves only the direction, so a CostTime of 1 and a step of 0.02 add
            // 0.02 at any distance. A zero way would normalize to NaN, so a particle right on the
            // goal keeps its velocity.
            if (way != Vector3.Zero) particles[i].Velocity += Vector3.Normalize(way) * CostTime * Clock.Delta;
        }
        particleSystem.SetParticles(particles.AsSpan(0, count));
    }

    /// <summary>
    /// Brings the target into the space of the particle positions, since the two are subtracted. A
    /// custom space that isn't set counts as world.
    /// </summary>
    private Vector3 Goal(ParticleSystem system, Vector3 world) => system.Space switch
    {
        ParticleSpace.Local => Transform.PointToLocal(world),
        ParticleSpace.World => world,
        ParticleSpace.Custom => system.CustomSpace is { } space && space != null ? space.PointToLocal(world) : world,
        _ => throw new NotSupportedException($"Unsupported simulation space '{system.Space}'."),
    };
}
