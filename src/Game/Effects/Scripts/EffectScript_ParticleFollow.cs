/*
 * Copies the particles out in each late update, points their Z axis along their velocity and
 * writes them back. Nothing happens unless the system is playing.
 */
namespace Game.Effects.Scripts;

/// <summary>Turns every particle the way it flies.</summary>
public sealed class EffectScript_ParticleFollow : Component
{
    /// <summary>The others fly on as they are.</summary>
    public int ParticleMaxCount = 50;

    private Particle[] pList = [];
    private ParticleSystem? _particle;

    public void Process(float time)
    {
        if (_particle is not { IsPlaying: true }) return;
        // The buffer only grows, and to a power of two: 70 particles make room for 128, so a
        // slowly rising count doesn't allocate each time.
        if (pList.Length < _particle.Count) pList = new Particle[(int)BitOperations.RoundUpToPowerOf2((uint)_particle.Count)];
        var count = _particle.GetParticles(pList);
        for (var i = 0; i < Math.Min(count, ParticleMaxCount); i++) pList[i].Rotation = Rotations.ToEuler(Rotations.Between(Vector3.UnitZ, pList[i].Velocity));
        _particle.SetParticles(pList.AsSpan(0, count));
    }

    protected override void OnEnable() => _particle = Node.Get<ParticleSystem>();

    protected override void OnLateUpdate()
    {
        if (_particle != null) Process(Clock.Delta);
    }
}
