/*
 * Gives whoever holds a download four commands to steer it.
 */
namespace Game.Downloads.Packages;

public interface IDownloader
{
    void Start();
    void Stop();
    void Pause();
    void Resume();
}
