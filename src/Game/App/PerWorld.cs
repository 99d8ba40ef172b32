namespace Game.App;

/// <summary>A static value that belongs to one run of the frame loop: the next world begins with a fresh one.</summary>
public sealed class PerWorld<T>(Func<T>? create = null)
{
    private T value = default!;
    private int world = -1;

    public ref T Value
    {
        get
        {
            if (world == FrameLoop.World) return ref value;
            world = FrameLoop.World;
            value = create is null ? default! : create();
            return ref value;
        }
    }
}
