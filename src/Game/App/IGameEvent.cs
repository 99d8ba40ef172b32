namespace Game.App;

public interface IGameEvent
{
    bool IsDispose { get; }

    void RemoveEvent(Enum type);

    void ClearEvent();

    void DispatchEvent(Enum type, object[] args);

    void DispatchAsyncEvent(Enum type, object[] args);

    bool HasEvent(Enum type);

    void Dispose();
}
