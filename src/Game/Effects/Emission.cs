namespace Game.Effects;

/// <summary>Lets the figure's parts below its node glow as its animator says, whatever they are made of at the moment.</summary>
public sealed class Emission : Component
{
    private static readonly ShaderProperty Factor = "_EmissionBloomFactor", Tint = "_EmissionColor";

    public float m_fIntensity = 1;
    public Color m_emissionColor = new(1, 0, 0);
    public Animator? m_Animator;

    private static readonly PerWorld<int> glows = new();

    private readonly ShaderValues values = new();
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
        foreach (var part in m_effectMaterial?.GetSkinnedMeshRenderers() ?? [])
        {
            if (part == null) continue;
            part.GetValues(values);
            values.Remove(Factor);
            values.Remove(Tint);
            part.SetValues(values);
        }
        if (--glows.Value == 0) Shader.Globals.SetKeyword(EffectManager.Keyword, false);
    }

    protected override void OnCreate()
    {
        if (m_Animator == null) m_Animator = Node.Add<Animator>();
        m_effectMaterial = Node.GetOrAdd<EffectMaterial>();
        m_effectMaterial.Collect();
        isGlowing = true;
        glows.Value++;
        Shader.Globals.SetKeyword(EffectManager.Keyword, true);
    }

    protected override void OnUpdate()
    {
        if (!isGlowing || m_Animator == null || m_Animator.Controller == null) return;
        foreach (var part in m_effectMaterial!.GetSkinnedMeshRenderers())
        {
            if (part == null) continue;
            part.GetValues(values);
            values.Set(Factor, m_fIntensity);
            values.Set(Tint, m_emissionColor);
            part.SetValues(values);
        }
    }

    protected override void OnDestroy()
    {
        RecoverOrginalMaterial();
        BindResRef(null);
        if (m_Animator != null) m_Animator.DestroyNow();
        m_effectMaterial?.Clear();
    }
}
