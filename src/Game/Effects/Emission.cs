namespace Game.Effects;

/// <summary>Lets the materials below its node glow as its animator says.</summary>
public sealed class Emission : Component
{
    private static readonly ShaderProperty Factor = "_EmissionBloomFactor", Tint = "_EmissionColor";

    public float m_fIntensity = 1;
    public Color m_emissionColor = new(1, 0, 0);
    public Animator? m_Animator;

    private readonly List<float> orginalIntensity = [];
    private readonly List<Color> orginalemissionColor = [];
    private ResRef? m_r;
    private EffectMaterial? m_effectMaterial;

    /// <summary>Keeps the controller loaded as long as the glow lasts.</summary>
    public void BindResRef(ResRef? reference)
    {
        m_r?.Release();
        m_r = reference;
    }

    public void RecoverOrginalMaterial()
    {
        if (m_effectMaterial is not { } found) return;
        var materials = found.GetMaterials();
        for (var i = 0; i < materials.Count && i < orginalIntensity.Count; i++)
        {
            if (materials[i] == null) continue;
            materials[i].Set(Factor, orginalIntensity[i]);
            materials[i].Set(Tint, orginalemissionColor[i]);
        }
    }

    protected override void OnCreate()
    {
        if (m_Animator == null) m_Animator = Node.Add<Animator>();
        m_effectMaterial = Node.GetOrAdd<EffectMaterial>();
        m_effectMaterial.Collect();
        Shader.Globals.SetKeyword(EffectManager.Keyword, true);
        foreach (var material in m_effectMaterial.GetMaterials())
        {
            orginalIntensity.Add(material.GetFloat(Factor));
            orginalemissionColor.Add(material.GetColor(Tint));
        }
    }

    protected override void OnUpdate()
    {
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
        if (m_Animator != null) m_Animator.Destroy();
        m_effectMaterial?.Clear();
        Shader.Globals.SetKeyword(EffectManager.Keyword, false);
    }
}
