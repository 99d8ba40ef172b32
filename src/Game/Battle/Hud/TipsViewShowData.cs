/// <summary>An icon that waits to float over a fighter.</summary>
public sealed class TipsViewShowData
{
    /// <summary>How much later the next one queued in the same picture comes.</summary>
    public long addFrame;

    /// <summary>The battle frame from which it may show.</summary>
    public long frame;

    public required string tipsIcon;
    public required string tipsParentPoint;
}
