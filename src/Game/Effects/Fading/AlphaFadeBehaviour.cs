namespace EngineCenter;

/// <summary>Fades a thing of the scene nearly away and back. A fade that turns round goes on from the alpha it has reached.</summary>
public sealed class AlphaFadeBehaviour : Component
{
    private const int SourceAlpha = 5, OneMinusSourceAlpha = 10;

    /// <summary>In seconds.</summary>
    public float FadeTime;

    /// <summary>What is left of it.</summary>
    public float FinalAlpha;
    public string SrcBlend = "_srcBlend";
    public string DstBlend = "_dstBlend";
    public string BaseColor = "_TintColor";
    public string ZWrite = "_ZWrite";
    public int RenderQueue_Opaque = 2501;
    public int RenderQueue_Transparent = 3000;

    private readonly List<Material> m_MaterialList = [];
    private readonly List<(float Source, float Destination)> blends = [];
    private readonly State_FadeIn m_FadeInState = new();
    private readonly State_FadeOut m_FadeOutState = new();
    private StateMachine<AlphaFadeBehaviour>? stateMachine;
    private float m_TimeCounter;

    public enum FadeType
    {
        /// <summary>Down to <see cref="FinalAlpha"/>.</summary>
        In = 1,

        /// <summary>Back to what it was.</summary>
        Out = 2,
    }

    public void Initialize(float fadeTime, float finalAlpha)
    {
        if (stateMachine is null)
        {
            stateMachine = new(this);
            foreach (var renderer in Node.GetAll<Renderer>(Reach.Below))
                foreach (var material in renderer.Materials)
                {
                    if (material == null) continue;
                    m_MaterialList.Add(material);
                    blends.Add((material.GetFloat(SrcBlend), material.GetFloat(DstBlend)));
                }
        }
        (FadeTime, FinalAlpha) = (fadeTime, finalAlpha);
    }

    public void Fade(FadeType type)
    {
        if (type == FadeType.In) stateMachine?.PushState(m_FadeInState, true);
        else if (type == FadeType.Out) stateMachine?.PushState(m_FadeOutState, true);
    }

    protected override void OnUpdate() => stateMachine?.Update();

    protected override void OnDestroy() => ShutDown();

    private void Begin()
    {
        m_TimeCounter = FadeTime > 0 ? Math.Abs(m_TimeCounter - FadeTime) % FadeTime : 0;
        Enabled = true;
    }

    /// <summary>The share of the fade that is over after this frame.</summary>
    private float Advance()
    {
        m_TimeCounter += Clock.Delta;
        return FadeTime > 0 ? m_TimeCounter / FadeTime : 1;
    }

    private void Show(float share)
    {
        var alpha = Math.Clamp(share * (1 - FinalAlpha) + FinalAlpha, 0, 1);
        foreach (var material in m_MaterialList)
            if (material != null) material.Set(BaseColor, material.GetColor(BaseColor) with { A = alpha });
    }

    private void MakeTransparent()
    {
        foreach (var material in m_MaterialList) Blend(material, SourceAlpha, OneMinusSourceAlpha, 0, RenderQueue_Transparent);
    }

    private void MakeOpaque()
    {
        for (var i = 0; i < m_MaterialList.Count; i++) Blend(m_MaterialList[i], blends[i].Source, blends[i].Destination, 1, RenderQueue_Opaque);
    }

    private void Blend(Material material, float source, float destination, float depth, int queue)
    {
        if (material == null) return;
        material.Set(SrcBlend, source);
        material.Set(DstBlend, destination);
        material.Set(ZWrite, depth);
        material.Queue = queue;
    }

    private void ShutDown()
    {
        stateMachine?.StopMachine(false);
        m_TimeCounter = 0;
    }

    private sealed class State_FadeIn : BaseState<AlphaFadeBehaviour>
    {
        public override void OnEnter(StateMachine<AlphaFadeBehaviour> machine)
        {
            machine._Instance.MakeTransparent();
            machine._Instance.Begin();
        }

        public override void Update(StateMachine<AlphaFadeBehaviour> machine)
        {
            var share = machine._Instance.Advance();
            machine._Instance.Show(1 - share);
            if (share >= 1) machine._Instance.ShutDown();
        }

        public override void OnExit(StateMachine<AlphaFadeBehaviour> machine) => Rest(machine._Instance);
    }

    private sealed class State_FadeOut : BaseState<AlphaFadeBehaviour>
    {
        public override void OnEnter(StateMachine<AlphaFadeBehaviour> machine) => machine._Instance.Begin();

        public override void Update(StateMachine<AlphaFadeBehaviour> machine)
        {
            var share = machine._Instance.Advance();
            machine._Instance.Show(share);
            if (share >= 1) machine._Instance.ShutDown();
        }

        public override void OnExit(StateMachine<AlphaFadeBehaviour> machine)
        {
            machine._Instance.MakeOpaque();
            Rest(machine._Instance);
        }
    }

    private static void Rest(AlphaFadeBehaviour fade)
    {
        if (fade != null) fade.Enabled = false;
    }
}
