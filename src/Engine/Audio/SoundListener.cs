namespace Engine.Audio;

/// <summary>The ear of the game: sound is heard while one of these is running.</summary>
public sealed class SoundListener : Component
{
    private static int running;

    internal static bool IsAny => running > 0;

    internal static void Reset() => running = 0;

    protected override void OnEnable() => running++;

    protected override void OnDisable() => running--;
}
