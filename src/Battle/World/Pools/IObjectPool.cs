/// <summary>What the battle's pool hands out. <see cref="IDisposable.Dispose"/> resets it when it comes back.</summary>
public interface IObjectPool : IDisposable
{
    /// <summary>Called each time the object is handed out, new or used.</summary>
    void OnAwake();
}
