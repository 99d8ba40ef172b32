namespace Game.App;

/// <summary>One plain object of a class, made when it is first asked for.</summary>
public abstract class Singleton<T> where T : Singleton<T>, new()
{
    private static readonly PerWorld<T?> m_instance = new();

    public static T Instance
    {
        get
        {
            if (m_instance.Value is { } known) return known;
            var made = m_instance.Value = new T();
            made.Init();
            return made;
        }
    }

    /// <summary>Forgets the object without disposing it.</summary>
    public static void Release() => m_instance.Value = null;

    public void DestroySelf()
    {
        Dispose();
        Release();
    }

    public virtual void Init() { }

    public abstract void Dispose();
}
