namespace Game.StartUp;

/// <summary>The game cannot start without this bundle.</summary>
internal sealed class StartBundleException(string message) : Exception(message);
