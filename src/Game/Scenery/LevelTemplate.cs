namespace Game.Scenery;

/// <summary>What one choice of the player means for each part of the picture.</summary>
[Stored]
public sealed class LevelTemplate
{
    public EQualityLevel Resolution;
    public EQualityLevel Model;
    public EQualityLevel Texture;
    public EQualityLevel Effect;
    public EQualityLevel Water;
    public EQualityLevel AntiAliasing;
    public EQualityLevel Shadow;
    public EQualityLevel PostProcess;
    public bool Grass;
    public bool HDR;
}
