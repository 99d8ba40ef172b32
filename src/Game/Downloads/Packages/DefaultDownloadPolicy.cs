/*
 * Allows three downloads at once per queue and reconsiders who must wait at each state change.
 */
namespace Game.Downloads.Packages;

public sealed class DefaultDownloadPolicy : DownloadPolicy
{
    private const uint ParallelCount = 3;

    public override void Initialize() => SetParallelCount(ParallelCount);

    public override void OnQueueStateChanged(DownloadQueue queue) => HoldBackLessUrgent();
}
