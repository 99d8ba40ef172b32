namespace Game.Cameras;

/// <summary>A component that begins once the graphics manager is ready.</summary>
public class GraphicBase : Component
{
    private bool m_isInit;

    public bool isInit => m_isInit;

    public virtual void Init() => m_isInit = true;

    protected override void OnCreate() => GraphicsManager.Request(Init);
}
