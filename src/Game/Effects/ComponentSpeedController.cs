namespace EngineCenter;

/// <summary>Lets an effect run slower, stand still or go on as a whole.</summary>
public sealed class ComponentSpeedController : Component
{
    private static readonly ShaderProperty InverseSpeed = "_InverseControlSpeed";

    [NotStored] public bool IsPlaying = true;

    private ParticleSystem[] mParticleSystems = [];
    private Animator[] mAnimators = [];
    private Renderer[] mRenderers = [];

    /// <summary>0 freezes. Shared materials move with the speed that was set last.</summary>
    public void CustomUpdate(float Speed)
    {
        foreach (var system in mParticleSystems)
        {
            if (system == null) continue;
            system.SimulationSpeed = Speed;
            if (system.Node.Get<ParticleRenderer>() is not { } pictures) continue;
            Slow(pictures.Material, Speed);
            if (system.Trails) Slow(pictures.TrailMaterial, Speed);
        }
        foreach (var animator in mAnimators)
            if (animator != null) animator.Speed = Speed;
        foreach (var renderer in mRenderers)
            if (renderer != null) Slow(renderer.Material, Speed);
    }

    protected override void OnCreate()
    {
        mParticleSystems = Node.GetAll<ParticleSystem>(Reach.AllBelow);
        mAnimators = Node.GetAll<Animator>(Reach.AllBelow);
        mRenderers = [.. Node.GetAll<MeshRenderer>(Reach.AllBelow), .. Node.GetAll<SkinnedRenderer>(Reach.AllBelow)];
    }

    protected override void OnDestroy() => (mParticleSystems, mAnimators, mRenderers) = ([], [], []);

    private static void Slow(Material? material, float speed)
    {
        if (material != null && material.HasProperty(InverseSpeed)) material.Set(InverseSpeed, 1 - speed);
    }
}
