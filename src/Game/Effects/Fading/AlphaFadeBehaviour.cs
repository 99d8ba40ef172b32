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

    /// <summary>With its node it gives its materials back at once: others may wear them.</summary>
    protected override void OnDisable()
    {
        if (!Node.ActiveInScene) End();
    }

    protected override void OnDestroy() => End();

    private void End()
    {
        stateMachine?.StopMachine(true);
        PutBack();
    }

    /// <summary>One step further; true after the last one. Things on one material fade together.</summary>
    private bool Move()
    {
        var isOver = true;
        foreach (var material in m_MaterialList)
        {
            if (material == null || !looks.Value.TryGetValue(material, out var look)) continue;
            if (look.Frame != Clock.Frame)
            {
                var step = FadeTime > 0 ? Clock.Delta / FadeTime : 1;
                look.Shown = Math.Clamp(look.Shown + (look.Hidden > 0 ? -step : step), 0, 1);
                look.Frame = Clock.Frame;
                material.Set(BaseColor, material.GetColor(BaseColor) with { A = Math.Clamp(look.Shown * (1 - FinalAlpha) + FinalAlpha, 0, 1) });
            }
            isOver &= look.Shown == (isHidden ? 0 : 1);
        }
        return isOver;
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

    private sealed class State_FadeIn : BaseState<AlphaFadeBehaviour>
    {
        public override void OnEnter(StateMachine<AlphaFadeBehaviour> machine)
        {
            machine._Instance.Hide();
            machine._Instance.Enabled = true;
        }

        /// <summary>Nearly gone, it stays awake: it must hear when its node goes.</summary>
        public override void Update(StateMachine<AlphaFadeBehaviour> machine) => machine._Instance.Move();

        public override void OnExit(StateMachine<AlphaFadeBehaviour> machine) => Rest(machine._Instance);
    }

    private sealed class State_FadeOut : BaseState<AlphaFadeBehaviour>
    {
        public override void OnEnter(StateMachine<AlphaFadeBehaviour> machine)
        {
            machine._Instance.Reveal();
            machine._Instance.Enabled = true;
        }

        public override void Update(StateMachine<AlphaFadeBehaviour> machine)
        {
            if (machine._Instance.Move()) machine._Instance.End();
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

        /// <summary>From 1 down to 0 and back, one step a frame.</summary>
        public float Shown = 1;
        public int Frame;
    }
}
