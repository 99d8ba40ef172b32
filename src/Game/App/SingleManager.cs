namespace Game.App;

/// <summary>The models, one of each class, by class name.</summary>
public sealed class SingleManager
{
    private static readonly PerWorld<SingleManager?> instance = new();

    private readonly Dictionary<string, ModelBase?> mSingleObj = [];

    public static SingleManager Instance
    {
        get => instance.Value ??= new();
        set => instance.Value = value;
    }

    public T? GetInstance<T>() where T : ModelBase
    {
        if (!mSingleObj.TryGetValue(typeof(T).Name, out var model)) mSingleObj[typeof(T).Name] = model = Runtime.Instance<T>(false);
        return model as T;
    }

    public ModelBase? GetInstance(Type type)
    {
        if (!mSingleObj.TryGetValue(type.Name, out var model)) mSingleObj[type.Name] = model = Runtime.Instance<ModelBase>(type.Name, false);
        return model;
    }

    public void RegisterModel<T>() where T : ModelBase
    {
        var key = typeof(T).Name;
        if (mSingleObj.ContainsKey(key)) GameConsole.Error(key + " 注册多次");
        else mSingleObj[key] = Runtime.Instance<T>(false);
    }

    public void Clean(string key)
    {
        if (mSingleObj.Remove(key, out var model)) model?.Dispose();
    }

    public void Dispose()
    {
        try
        {
            foreach (var model in mSingleObj.Values.ToArray()) model?.Dispose();
        }
        finally
        {
            instance.Value = null;
        }
        GC.Collect();
    }
}
