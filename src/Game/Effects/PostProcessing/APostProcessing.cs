namespace Game.Effects.PostProcessing;

/// <summary>
/// A full-screen effect. While it is enabled, wherever it stands, the current <see cref="CPostProcessLayer"/> draws it. It records
/// its steps on its command list, which runs right after it.
/// </summary>
public abstract class APostProcessing : Component
{
    [Stored] private Mode m_eMode;
    [Stored] private int m_Priority;
    private int m_iPriorityOld = -1;
    private CommandList? m_Command;
    private Material? material;

    /// <summary>How it stands beside others of its class.</summary>
    public enum Mode
    {
        /// <summary>All are drawn.</summary>
        Overlap = 0,

        /// <summary>Of these only the first is drawn.</summary>
        Exclusive = 1,

        /// <summary>No other of the class is drawn.</summary>
        OnlyOne = 2,
    }

    public Mode mode
    {
        get => m_eMode;
        set => m_eMode = value;
    }

    /// <summary>Lower ones are drawn first.</summary>
    public int priority
    {
        get => m_Priority;
        set => m_Priority = value;
    }

    public CommandList command => m_Command!;

    /// <summary>The class name; settings of quality go by it.</summary>
    public abstract string GetIdentify();

    /// <summary>Asks the device, each time the effect is enabled.</summary>
    public virtual void CheckSupport() { }

    /// <summary>Right before it is drawn.</summary>
    public virtual void CheckParameter(CPostProcessRenderContext context) { }

    public virtual void OnInitialized() { }
    public virtual void OnDestroyed() { }
    public virtual void OnEnabled() { }
    public virtual void OnDisabled() { }

    public virtual void OnRenderLevelHigh(CPostProcessRenderContext context) => Draw.Copy(context.source, context.destination);
    public virtual void OnRenderLevelMedium(CPostProcessRenderContext context) => Draw.Copy(context.source, context.destination);
    public virtual void OnRenderLevelLow(CPostProcessRenderContext context) => Draw.Copy(context.source, context.destination);

    public void CreateCommandBuffer(string name) => m_Command = new(name);

    public void DestroyCommandBuffer()
    {
        m_Command?.Clear();
        m_Command = null;
    }

    public void ImmediateExecuteCommandBuffer()
    {
        m_Command?.Execute();
        m_Command?.Clear();
    }

    /// <summary>Records the shared quad over the whole target. What the pass reads is bound before.</summary>
    public void Blit(TargetRef rtTarget, Material mat, int pass)
    {
        command.SetTarget(rtTarget);
        command.DrawMesh(CPostProcessManager.instance.full_screen_quad!, Matrix4x4.Identity, mat, 0, pass);
    }

    public void SetDepthTextureMode(DepthTextureMode eDepthTextureMode)
    {
        if (eDepthTextureMode == DepthTextureMode.None) CPostProcessManager.instance.RemoveNeedCameraDepth(InstanceId);
        else CPostProcessManager.instance.AddNeedCameraDepth(InstanceId, eDepthTextureMode);
    }

    /// <summary>True once after each change.</summary>
    public bool CheckPriorityChanged()
    {
        if (m_Priority == m_iPriorityOld) return false;
        m_iPriorityOld = m_Priority;
        return true;
    }

    /// <summary>Working textures need no more bits than this.</summary>
    protected static TextureFormat WorkingFormat(RenderTarget source) =>
        source.Format is TextureFormat.RgbaHalf or TextureFormat.DefaultHdr ? TextureFormat.Rgb11Float : source.Format;

    /// <summary>The effect's material. Until its shader has been loaded there is none, and the image is copied as it is.</summary>
    protected bool FindMaterial(string shader, CPostProcessRenderContext context, out Material found)
    {
        if (!ShaderBridge.IsUsable(material)) material = Shader.Find(shader) is { } loaded ? new(loaded) : null;
        found = material!;
        if (material != null) return true;
        command.Copy(context.source, context.destination);
        return false;
    }

    protected override void OnCreate() => OnInitialized();

    protected override void OnEnable()
    {
        CheckSupport();
        var manager = CPostProcessManager.instance;
        if (manager.full_screen_quad == null)
        {
            manager.Initialize();
            OnInitialized();
        }
        m_iPriorityOld = -1;
        manager.AddPostProcessing(this);
        OnEnabled();
    }

    protected override void OnDisable()
    {
        CPostProcessManager.instance.RemovePostProcessing(this);
        OnDisabled();
    }

    protected override void OnDestroy()
    {
        DestroyCommandBuffer();
        OnDestroyed();
    }
}
