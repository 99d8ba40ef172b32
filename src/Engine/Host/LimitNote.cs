namespace Engine.Host;

/// <summary>Tells once in a world that a limit leaves something out, however often it does.</summary>
public sealed class LimitNote(string text)
{
    private int world = -1;

    public void Tell(EngineObject? about = null)
    {
        if (world == FrameLoop.World) return;
        world = FrameLoop.World;
        GameConsole.Error(about is null ? text : $"{text}: {Boundary.PathOf(about)}", about);
    }
}
