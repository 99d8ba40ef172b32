namespace Engine.Rendering;

/// <summary>Whatever can stand in a camera's picture. Registered with <see cref="RenderPipeline.Add"/>.</summary>
public interface IDrawable
{
    int Layer { get; }

    /// <summary>In the world.</summary>
    Bounds Bounds { get; }

    /// <summary>Hands over its draws. Without a camera only those that lie over all cameras, in pixels.</summary>
    void AddDraws(Camera? camera, DrawList list);
}
