using System.Collections;

namespace Game.App;

/// <summary>One component of a class, found in the scene or made below the persistent node "Boot".</summary>
[OwnContentOnly]
public abstract class ComponentSingleton<T> : Component where T : ComponentSingleton<T>
{
    private const string BootName = "Boot";

    private static readonly PerWorld<T?> mInstance = new();
    private static readonly PerWorld<bool> mApplicationIsQuitting = new();

    /// <summary>Null once it has been destroyed, and while the program ends: it never comes back.</summary>
    public static T Instance
    {
        get
        {
            if (mApplicationIsQuitting.Value || Application.IsQuitting) return null!;
            if (mInstance.Value != null) return mInstance.Value;
            mInstance.Value = Scene.First<T>();
            return mInstance.Value != null ? mInstance.Value : Create();
        }
    }

    /// <summary>The instance if there is one: makes none.</summary>
    public static T? Existing => mInstance.Value;

    /// <summary>Asking for the instance has made it already.</summary>
    public void Startup() { }

    public void DestroySelf()
    {
        Dispose();
        mInstance.Value = null;
        Node.DestroyNow();
    }

    public IEnumerator CoDestroySelf()
    {
        yield return CoDispose();
        mInstance.Value = null;
        Node.DestroyNow();
    }

    public virtual void Init() { }

    public virtual void Dispose() { }

    public virtual IEnumerator CoDispose()
    {
        yield return null;
    }

    protected override void OnCreate()
    {
        if (mInstance.Value == null) mInstance.Value = (T)this;
        Node.Persistent = true;
        Init();
    }

    protected override void OnDestroy()
    {
        if (mInstance.Value == null || ReferenceEquals(mInstance.Value, this)) mApplicationIsQuitting.Value = true;
    }

    private static T Create()
    {
        var made = new Node(typeof(T).Name).Add<T>();
        mInstance.Value = made;
        var boot = Scene.Find(BootName);
        if (boot == null) boot = new Node(BootName);
        boot.Persistent = true;
        made.Transform.SetParent(boot.Transform, keepWorld: false);
        return made;
    }
}
