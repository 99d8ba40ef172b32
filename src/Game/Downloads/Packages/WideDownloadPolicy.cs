namespace Game.Downloads.Packages;

/// <summary>For fast lines: more at once, and what nobody waits for can be slowed down.</summary>
public sealed class WideDownloadPolicy : DownloadPolicy
{
    private const uint ParallelCount = 5;

    private static readonly PerWorld<WideDownloadPolicy> instance = new(static () => new());

    public static WideDownloadPolicy Instance => instance.Value;

    public override void Initialize() => SetParallelCount(ParallelCount);

    public override void OnQueueStateChanged(DownloadQueue queue) => HoldBackLessUrgent();

    /// <summary>Below 1: no limit.</summary>
    public void SetSpeedLimit(int speed) => NormalQueue.Speed = speed;
}
