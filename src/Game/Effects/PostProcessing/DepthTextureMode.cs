namespace Game.Effects.PostProcessing;

/// <summary>What an effect needs to know of the camera's distances.</summary>
public enum DepthTextureMode
{
    None = 0,
    Depth = 1,
}
