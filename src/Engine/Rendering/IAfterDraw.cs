namespace Engine.Rendering;

/// <summary>On a camera's node: its image is done and is the active target.</summary>
public interface IAfterDraw
{
    void AfterDraw(Camera camera);
}
