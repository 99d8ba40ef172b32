namespace Game.Downloads;

/// <summary>A download, or a limiter with downloads of its own, that asks before it takes bytes.</summary>
public interface ISpeedRestricted
{
    /// <summary>Bytes a second of the limit that applies.</summary>
    int Speed { get; }

    /// <summary>The most bytes that it can take at once.</summary>
    int BufferLength { get; }

    SpeedLimiter? SpeedLimit { get; set; }
}
