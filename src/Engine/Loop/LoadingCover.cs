namespace Engine.Loop;

/// <summary>
/// On a screen that hides the world until it is ready: while something is being loaded behind it, frames follow each other without
/// a pause and spend most of their time on loading.
/// </summary>
public sealed class LoadingCover : Component
{
    private static int count;

    internal static bool IsUp => count > 0;

    internal static void Reset() => count = 0;

    protected override void OnEnable() => count++;

    protected override void OnDisable() => count--;
}
