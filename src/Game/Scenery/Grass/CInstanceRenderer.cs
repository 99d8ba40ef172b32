namespace Game.Scenery.Grass;

/// <summary>Draws one mesh many times, a thousand copies at once. A full batch is drawn as soon as it is full.</summary>
public class CInstanceRenderer
{
    public const int c_iGPUInstanceMax = 1023;

    private Material? m_Material;
    private Camera? m_lastRenderCamera;
    private bool m_bIsSupport;
    private CommandList? _cb;

    public bool receive_shadows { get; set; }
    public Mesh? mesh { get; set; }

    public Material? material
    {
        get => m_Material;
        set
        {
            m_Material = value;
            if (m_Material != null) m_Material.Instancing = true;
        }
    }

    public CommandList m_cb => _cb ??= new(GetType().Name);

    /// <summary>A camera runs the draws after its transparent part, instead of all cameras in this frame.</summary>
    public bool ifRanderInCommandBuffer { get; private set; }
    public int buffer_size { get; private set; }

    /// <summary>Copies that wait for the next draw.</summary>
    public int buffer_pointer { get; private set; }
    public Matrix4x4[] matrixs { get; private set; } = [];
    public ShaderValues? material_property { get; private set; }

    private bool IsReady => m_bIsSupport && buffer_size > 0;

    /// <summary>False on devices that cannot do it.</summary>
    public bool Initialize()
    {
        (receive_shadows, mesh, m_Material) = (false, null, null);
        m_bIsSupport = RenderPipeline.Device.Info.Instancing;
        if (!m_bIsSupport)
        {
            GameConsole.Error("System is not supported gpu instancing.");
            return false;
        }
        (buffer_size, buffer_pointer, matrixs, material_property) = (0, 0, [], new());
        return OnInitialized();
    }

    public virtual bool SetBufferSize(int size)
    {
        if (size < 1) return false;
        buffer_size = Math.Min(size, c_iGPUInstanceMax);
        matrixs = new Matrix4x4[buffer_size];
        OnBufferSizeChanged();
        return true;
    }

    public void SetInstanceMatrix(int index, in Matrix4x4 matrix)
    {
        if ((uint)index < (uint)buffer_size) matrixs[index] = matrix;
    }

    public bool SendInstanceData(in Matrix4x4 matrix)
    {
        SetInstanceMatrix(buffer_pointer, matrix);
        return CheckBuffer();
    }

    /// <summary>After a copy has been written: the next one goes behind it.</summary>
    public bool CheckBuffer()
    {
        if (!IsReady) return Fail("CheckBuffer");
        if (++buffer_pointer >= buffer_size) DrawBatch();
        return true;
    }

    /// <summary>Draws what still waits.</summary>
    public bool Flash()
    {
        if (!IsReady) return Fail("Flash");
        if (buffer_pointer > 0) DrawBatch();
        return true;
    }

    /// <summary>Draws what waits and keeps it.</summary>
    public bool Render()
    {
        if (!IsReady) return Fail("Render");
        OnInstanceDataUpload();
        DrawMeshInstancingAPI();
        return true;
    }

    /// <summary>Before the draws of a frame.</summary>
    public void ClearCommandBufferInfo() => _cb?.Clear();

    public void ClearCommandBuffer()
    {
        if (m_lastRenderCamera != null && _cb is not null) m_lastRenderCamera.Detach(_cb);
        _cb?.Clear();
    }

    public virtual void ChangeToCommandBufferRander(Camera camera)
    {
        if (m_lastRenderCamera != null && m_lastRenderCamera != camera) m_lastRenderCamera.Detach(m_cb);
        m_lastRenderCamera = camera;
        camera.Attach(m_cb);
        ifRanderInCommandBuffer = true;
    }

    public virtual void ChangeToGraphicRander()
    {
        ifRanderInCommandBuffer = false;
        ClearCommandBuffer();
    }

    public void Destroy()
    {
        matrixs = [];
        material_property?.Clear();
        material_property = null;
        OnDestroyed();
        ClearCommandBuffer();
    }

    protected virtual void DrawMeshInstancingAPI()
    {
        if (mesh == null || m_Material == null) return;
        var batch = matrixs.AsSpan(0, buffer_pointer);
        if (ifRanderInCommandBuffer) m_cb.DrawInstanced(mesh, 0, m_Material, 0, batch, material_property);
        else Draw.Instanced(mesh, 0, m_Material, batch, material_property, castShadows: false, receive_shadows);
    }

    protected virtual bool OnInitialized() => true;
    protected virtual void OnDestroyed() { }
    protected virtual void OnBufferSizeChanged() { }

    /// <summary>Here a derived class hands over what else it has for each copy.</summary>
    protected virtual void OnInstanceDataUpload() { }

    private void DrawBatch()
    {
        OnInstanceDataUpload();
        DrawMeshInstancingAPI();
        buffer_pointer = 0;
    }

    private static bool Fail(string operation)
    {
        GameConsole.Error($"CInstanceRenderer.{operation}() failed.");
        return false;
    }
}
