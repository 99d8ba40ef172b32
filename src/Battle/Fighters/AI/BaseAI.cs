/// <summary>A mind bound to one object.</summary>
public abstract class BaseAI<T> where T : SceneObject
{
    // Bound before it starts.
    public BattleScene Scene = null!;
    public T BindSceneObject = null!;

    private readonly List<AIStateHandler> MStateHandlers = [];

    /// <summary>Only the updates respect it; events go on reaching the AI.</summary>
    public bool IsRunning { get; private set; } = true;

    public virtual void OnStart()
    {
    }

    public virtual void OnFire()
    {
    }

    /// <summary>Whether a cast may go ahead regardless of the common cool-down.</summary>
    public abstract bool IsTopNoCD();

    public virtual void OnUpdate()
    {
        if (!IsRunning) return;

        BeforeUpdate();
        foreach (var handler in MStateHandlers) handler.OnUpdate();
    }

    public virtual void Pause() => IsRunning = false;

    public virtual void Continue() => IsRunning = true;

    public virtual void Clear()
    {
    }

    public void AddStateHandler(AIStateHandler handler)
    {
        handler.Scene = Scene;
        MStateHandlers.Add(handler);
    }

    protected virtual void BeforeUpdate()
    {
    }
}
