namespace Game.Story;

/// <summary>Films between the scenes.</summary>
public class VideoManager
{
    private static VideoManager? instance;

    public static VideoManager Instance => instance ??= new();

    public void CreateTemplate() { }

    public virtual void Dispose() { }
}
