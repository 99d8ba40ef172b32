namespace TamselCore;

/// <summary>Takes the replies that a server-started battle waits for.</summary>
public delegate void StartFight(int number, byte[]? payload);
