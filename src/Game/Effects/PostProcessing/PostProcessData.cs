namespace Game.Effects.PostProcessing;

/// <summary>Class names of effects, and the quality of each.</summary>
[Stored]
public sealed class PostProcessData
{
    public string[] m_SpecificName = [];
    public CPostProcessLayer.Quality[] m_SpecificQuality = [];
}
