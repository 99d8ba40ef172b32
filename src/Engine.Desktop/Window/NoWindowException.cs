namespace Engine.Desktop.Window;

/// <summary>This machine shows no window now.</summary>
public sealed class NoWindowException(string reason) : Exception(reason);
