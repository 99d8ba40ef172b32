namespace VantaSpace;

/// <summary>The update library's component singletons: made at the first use as their class's attributes say.</summary>
[OwnContentOnly]
public abstract class VantaSingleUI<T> : Component where T : VantaSingleUI<T>
{
    private static T? m_instance;

    public static T Instance => m_instance == null ? m_instance = VantaUI.GetInstance().Init<T>() : m_instance;

    /// <summary>Callers use it to force the creation.</summary>
    public virtual void Startup() { }

    public void DestroySelf()
    {
        m_instance = null;
        Node.DestroyNow();
    }

    public static void ChangeImageAtPath(Image? image, string path)
    {
        if (image != null && BuiltIn.Load<Sprite>(path) is { } sprite) image.Sprite = sprite;
    }

    protected override void OnCreate()
    {
        if (m_instance == null)
        {
            m_instance = (T)this;
            Node.Persistent = true;
            InitData();
        }
        else if (m_instance != this) Node.DestroyNow();
    }

    /// <summary>Once, for the instance that counts.</summary>
    protected virtual void InitData() { }
}
