namespace Game.StartUp;

/// <summary>The loading window.</summary>
public sealed class LauncherLoading : Component
{
}
