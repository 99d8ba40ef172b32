namespace GeneralModule.Pool;

/// <summary>Can be used again and again through the <see cref="ObjectPool"/>.</summary>
public interface IRecycle
{
    /// <summary>Whenever it leaves the pool.</summary>
    void OnCreate();

    /// <summary>Whenever it comes back, and when the pool lets go of it.</summary>
    void OnDispose();
}
