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

    /// <summary>Things of a scene share materials: the last one to come back puts back what the first has found.</summary>
    private static readonly PerWorld<Dictionary<Material, Look>> looks = new(static () => []);

    private readonly List<Material> m_MaterialList = [];
    private readonly State_FadeIn m_FadeInState = new();
    private readonly State_FadeOut m_FadeOutState = new();
    private StateMachine<AlphaFadeBehaviour>? stateMachine;
    private float m_TimeCounter;
    private bool hasChanged, isHidden;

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
                    if (material != null && !m_MaterialList.Contains(material)) m_MaterialList.Add(material);
        }
        (FadeTime, FinalAlpha) = (fadeTime, finalAlpha);
    }

    public void Fade(FadeType type)
    {
        if (type == FadeType.In) stateMachine?.PushState(m_FadeInState, true);
        else if (type == FadeType.Out) stateMachine?.PushState(m_FadeOutState, true);
    }

    protected override void OnUpdate() => stateMachine?.Update();

    protected override void OnDestroy()
    {
        ShutDown();
        PutBack();
    }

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
        {
            if (material == null) continue;
            var color = material.GetColor(BaseColor);
            // as long as another one hides, nothing on its material becomes more visible
            if (looks.Value.TryGetValue(material, out var look) && look.Hidden > (isHidden ? 1 : 0) && color.A < alpha) continue;
            material.Set(BaseColor, color with { A = alpha });
        }
    }

    private void Hide()
    {
        foreach (var material in m_MaterialList)
        {
            if (!looks.Value.TryGetValue(material, out var look))
                looks.Value[material] = look = new(material.GetFloat(SrcBlend), material.GetFloat(DstBlend), material.GetColor(BaseColor).A);
            if (!hasChanged) look.Users++;
            look.Hidden++;
            Blend(material, SourceAlpha, OneMinusSourceAlpha, 0, RenderQueue_Transparent);
        }
        hasChanged = isHidden = true;
    }

    private void Reveal()
    {
        if (isHidden)
            foreach (var material in m_MaterialList) looks.Value[material].Hidden--;
        isHidden = false;
    }

    private void PutBack()
    {
        Reveal();
        if (!hasChanged) return;
        hasChanged = false;
        foreach (var material in m_MaterialList)
        {
            var look = looks.Value[material];
            if (--look.Users > 0) continue;
            looks.Value.Remove(material);
            Blend(material, look.Source, look.Destination, 1, RenderQueue_Opaque);
            material.Set(BaseColor, material.GetColor(BaseColor) with { A = look.Alpha });
        }
    }

    private void Blend(Material material, float source, float destination, float depth, int queue)
    {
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
            machine._Instance.Hide();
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
        public override void OnEnter(StateMachine<AlphaFadeBehaviour> machine)
        {
            machine._Instance.Reveal();
            machine._Instance.Begin();
        }

        public override void Update(StateMachine<AlphaFadeBehaviour> machine)
        {
            var share = machine._Instance.Advance();
            machine._Instance.Show(share);
            if (share < 1) return;
            machine._Instance.ShutDown();
            machine._Instance.PutBack();
        }

        public override void OnExit(StateMachine<AlphaFadeBehaviour> machine) => Rest(machine._Instance);
    }

    private static void Rest(AlphaFadeBehaviour fade)
    {
        if (fade != null) fade.Enabled = false;
    }

    /// <summary>What a material was like before the first of them changed it.</summary>
    private sealed record Look(float Source, float Destination, float Alpha)
    {
        /// <summary>Things that have changed it, and those of them that are to be seen through.</summary>
        public int Users, Hidden;
    }
}
