namespace Game.Effects;

/// <summary>Lets the materials below its node glow as its animator says.</summary>
public sealed class Emission : Component
{
    private static readonly ShaderProperty Factor = "_EmissionBloomFactor", Tint = "_EmissionColor";

    public float m_fIntensity = 1;
    public Color m_emissionColor = new(1, 0, 0);
    public Animator? m_Animator;

    /// <summary>Figures share materials: the last glow on one puts back what the first has found.</summary>
    private static readonly PerWorld<Dictionary<Material, (int Glows, float Intensity, Color Tint)>> orginals = new(static () => []);

    private ResRef? m_r;
    private EffectMaterial? m_effectMaterial;
    private bool isGlowing;

    /// <summary>The number of the latest request for a controller.</summary>
    internal int Request { get; set; }

    /// <summary>Keeps the controller loaded as long as the glow lasts.</summary>
    public void BindResRef(ResRef? reference)
    {
        m_r?.Release();
        m_r = reference;
    }

    public void RecoverOrginalMaterial()
    {
        if (!isGlowing) return;
        isGlowing = false;
        foreach (var material in m_effectMaterial?.GetMaterials() ?? [])
        {
            if (!orginals.Value.TryGetValue(material, out var found)) continue;
            orginals.Value[material] = found with { Glows = found.Glows - 1 };
            if (found.Glows > 1) continue;
            orginals.Value.Remove(material);
            if (material == null) continue;
            material.Set(Factor, found.Intensity);
            material.Set(Tint, found.Tint);
        }
    }

    protected override void OnCreate()
    {
        if (m_Animator == null) m_Animator = Node.Add<Animator>();
        m_effectMaterial = Node.GetOrAdd<EffectMaterial>();
        m_effectMaterial.Collect();
        isGlowing = true;
        Shader.Globals.SetKeyword(EffectManager.Keyword, true);
        foreach (var material in m_effectMaterial.GetMaterials())
        {
            orginals.Value[material] = orginals.Value.TryGetValue(material, out var found)
                ? found with { Glows = found.Glows + 1 }
                : (1, material.GetFloat(Factor), material.GetColor(Tint));
        }
    }

    protected override void OnUpdate()
    {
        if (!isGlowing || m_Animator == null || m_Animator.Controller == null) return;
        var materials = m_effectMaterial!.GetMaterials();
        for (var i = 0; i < materials.Count; i++)
        {
            if (materials[i] == null) continue;
            materials[i].Set(Factor, m_fIntensity);
            materials[i].Set(Tint, m_emissionColor);
        }
    }

    protected override void OnDestroy()
    {
        RecoverOrginalMaterial();
        BindResRef(null);
        if (m_Animator != null) m_Animator.DestroyNow();
        m_effectMaterial?.Clear();
        if (orginals.Value.Count == 0) Shader.Globals.SetKeyword(EffectManager.Keyword, false);
    }
}
