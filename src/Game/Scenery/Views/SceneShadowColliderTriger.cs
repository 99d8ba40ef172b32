namespace Game.Scenery.Views;

/// <summary>A place in the shade: whoever walks into it is darker there.</summary>
public class SceneShadowColliderTriger : Component, ITriggerListener
{
    private static readonly ShaderProperty ShadowArea = "_ShadowArea";

    /// <summary>What casts shadows before any such place changes it.</summary>
    private static readonly PerWorld<Dictionary<Renderer, bool>> OrgShadowEnableDic = new(static () => []);

    /// <summary>In how many such places somebody is: the last one gives him his light back.</summary>
    private static readonly PerWorld<Dictionary<HitShape, int>> places = new(static () => []);

    /// <summary>The light that is left.</summary>
    public float ShadowAreaColor = 0.5f;

    /// <summary>Inside, nobody casts a shadow.</summary>
    public bool CloseRealShadow;

    private readonly Dictionary<HitShape, Renderer[]> Objdic = [];
    private readonly ShaderValues _materialPropertyBlock = new();

    public void Entered(HitShape other) { }

    public void Inside(HitShape other)
    {
        if (!Objdic.TryGetValue(other, out var renderers))
        {
            if (other.Node.Get<WorldItemControl>() == null) return;
            Objdic[other] = renderers = other.Node.GetAll<Renderer>(Reach.AllBelow);
            places.Value[other] = places.Value.GetValueOrDefault(other) + 1;
            if (CloseRealShadow)
                foreach (var renderer in renderers) OrgShadowEnableDic.Value.TryAdd(renderer, renderer.CastsShadows);
        }
        foreach (var renderer in renderers)
        {
            if (!Darken(renderer, Math.Abs(1 - ShadowAreaColor))) continue;
            if (CloseRealShadow) renderer.CastsShadows = false;
            else if (OrgShadowEnableDic.Value.TryGetValue(renderer, out var casts)) renderer.CastsShadows = casts;
        }
    }

    public void Left(HitShape other)
    {
        if (Objdic.Remove(other, out var renderers)) Release(other, renderers);
    }

    protected override void OnDisable()
    {
        foreach (var (other, renderers) in Objdic) Release(other, renderers);
        Objdic.Clear();
    }

    private void Release(HitShape other, Renderer[] renderers)
    {
        if (--places.Value[other] > 0) return;
        places.Value.Remove(other);
        foreach (var renderer in renderers)
            if (Darken(renderer, 0) && OrgShadowEnableDic.Value.TryGetValue(renderer, out var casts)) renderer.CastsShadows = casts;
    }

    private bool Darken(Renderer renderer, float shade)
    {
        if (renderer == null || renderer.Material == null || renderer is ParticleRenderer) return false;
        renderer.GetValues(_materialPropertyBlock);
        _materialPropertyBlock.Set(ShadowArea, shade);
        renderer.SetValues(_materialPropertyBlock);
        return true;
    }
}
