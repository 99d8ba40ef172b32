using System.Collections;

namespace Game.App;

/// <summary>
/// A scene manager that must be set up before it works. The one instance is a static field of the derived class;
/// what others ask of it before that waits and runs in order.
/// </summary>
public abstract class ManagerBase : Component
{
    private static readonly PerWorld<Dictionary<Type, Action>> _AfterInitDo = new(static () => []);

    protected bool _isSetuped;
    protected bool _isInit;

    public static T FindOrCreateManager<T>(string name, Transform? parent) where T : ManagerBase
    {
        var place = parent != null ? parent.Find(name) : null;
        var found = place != null ? place.Node : Scene.Find(name);
        if (found == null) return new Node(name, parent).Add<T>();
        if (parent != null) found.Transform.SetParent(parent, keepWorld: false);
        return found.GetOrAdd<T>();
    }

    public static T CreateInstance<T>(ref T? uniqueInstance, string name, Transform? parent) where T : ManagerBase
    {
        if (uniqueInstance == null) uniqueInstance = FindOrCreateManager<T>(name, parent);
        else if (parent != null) uniqueInstance.Transform.SetParent(parent, keepWorld: false);
        return uniqueInstance;
    }

    public static T? CreateInstanceOnNode<T>(ref T? uniqueInstance, Node? target) where T : ManagerBase
    {
        if (target == null) return null;
        if (uniqueInstance == null) uniqueInstance = target.Add<T>();
        return uniqueInstance;
    }

    public static bool VerifyIsInit<T>(ref T? uniqueInstance) where T : ManagerBase => uniqueInstance != null && uniqueInstance._isInit;

    /// <summary>Runs the action now, or once a manager of the class is ready.</summary>
    public static void Request<T>(ref T? uniqueInstance, Action action) where T : ManagerBase
    {
        if (VerifyIsInit(ref uniqueInstance)) action();
        else _AfterInitDo.Value[typeof(T)] = _AfterInitDo.Value.GetValueOrDefault(typeof(T)) + action;
    }

    /// <summary>For the creation hook: a second manager of the class destroys itself.</summary>
    public static void VerifyUniqueOnInit<T>(ref T? uniqueInstance, T instance, Action? OnInstanceNullDo = null) where T : ManagerBase
    {
        if (uniqueInstance == null)
        {
            uniqueInstance = instance;
            OnInstanceNullDo?.Invoke();
        }
        else if (!ReferenceEquals(uniqueInstance, instance)) instance.Destroy();
    }

    /// <summary>For the destruction hook.</summary>
    public static void VerifyUniqueOnDispose<T>(ref T? uniqueInstance, T instance) where T : ManagerBase
    {
        if (!ReferenceEquals(uniqueInstance, instance)) return;
        _AfterInitDo.Value.Remove(typeof(T));
        uniqueInstance = null;
    }

    public void __init()
    {
        if (_isInit) return;
        init();
        _isInit = true;
    }

    protected virtual void OnUnSetupedStart() { }

    protected virtual void init() => _isInit = true;

    protected virtual void OnAfterInit() { }

    protected override void OnStart()
    {
        if (!_isInit)
        {
            if (_isSetuped) __init();
            else OnUnSetupedStart();
        }
        if (_isInit) AfterInit();
        else StartRoutine(WaitForInit());
    }

    private IEnumerator WaitForInit()
    {
        do yield return Wait.EndOfFrame;
        while (!_isInit);
        AfterInit();
    }

    private void AfterInit()
    {
        if (_AfterInitDo.Value.Remove(GetType(), out var waiting)) waiting();
        OnAfterInit();
    }
}
