/*
 * Ranks log lines by number, for GameConsole.Filter to compare.
 */
namespace Engine.Host;

public enum MessageKind { Error = 0, Warning = 2, Info = 3 }
