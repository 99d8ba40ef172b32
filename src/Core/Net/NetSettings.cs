namespace TamselCore;

/// <summary>What client and game server must agree on, and the limits on what the other side may ask for.</summary>
public static class NetSettings
{
    public const int MaxBodyLength = 16 * 1024 * 1024;
    public const int MaxInflatedLength = 64 * 1024 * 1024;

    /// <summary>While so much waits for the game, nothing more is read.</summary>
    public const int MaxWaitingLength = 64 * 1024 * 1024;

    /// <summary>So long a server may leave unread what it was sent.</summary>
    public const int SecondsToTake = 5;

    public static int ScramblerMask { get; set; } = 123459876;

    /// <summary>Eight, one for each word of a key state.</summary>
    public static int[] ScramblerAddends { get; set; } =
        [190283741, 771023563, 320945107, 1402857619, 58230911, 967301423, 1250938387, 644029271];
}
