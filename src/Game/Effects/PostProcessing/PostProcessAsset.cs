namespace Game.Effects.PostProcessing;

/// <summary>The game's own qualities of single effects, built into the program.</summary>
public sealed class PostProcessAsset : DataAsset
{
    public PostProcessData postProcessData = new();

    public void Init() { }
}
