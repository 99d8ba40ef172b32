namespace Game.Effects.Small;

/// <summary>Lifts everything on and below its node in the order of drawing; meshes one step higher than the rest.</summary>
public sealed class ChangeOrder : Component
{
    public int OderInLayer;

    protected override void OnCreate()
    {
        foreach (var renderer in Node.GetAll<ParticleRenderer>(Reach.AllBelow)) renderer.SortingOrder += OderInLayer;
        foreach (var renderer in Node.GetAll<SpriteRenderer>(Reach.AllBelow)) renderer.SortingOrder += OderInLayer;
        foreach (var canvas in Node.GetAll<Canvas>(Reach.AllBelow)) canvas.SortingOrder += OderInLayer;
        foreach (var renderer in Node.GetAll<MeshRenderer>(Reach.AllBelow)) renderer.SortingOrder += OderInLayer + 1;
    }
}
