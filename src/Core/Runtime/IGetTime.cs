namespace TamselCore;

/// <summary>A clock in seconds.</summary>
public interface IGetTime
{
    /// <summary>Game time, which follows the time scale.</summary>
    float GetTime();

    float GetUnscaledTime();
}
