namespace Game.Scenery;

/// <summary>Chooses how well the game is drawn.</summary>
public class GraphicsQualityManager : ComponentSingleton<GraphicsQualityManager>
{
    /// <summary>What quality levels scale.</summary>
    public (int Width, int Height) CurrentResolution { get; private set; }

    public void UpdateCurrentResolution() => CurrentResolution = (Screen.Width, Screen.Height);
}
