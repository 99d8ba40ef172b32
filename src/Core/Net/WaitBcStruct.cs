namespace TamselCore;

/// <summary>Command and request number of a message that waits for its delivery.</summary>
public readonly record struct WaitBcStruct(int Cmd, int Number);
