namespace Game.Scenery.Detail;

/// <summary>One model of a group, for a band of distances.</summary>
[Stored]
public sealed class CLodLevel
{
    /// <summary>The band's share of the whole distance.</summary>
    [Stored] private float m_fRatio = 0;
    [Stored] private string m_sGraphicID = "";

    public float ratio => m_fRatio;
    public string graphic_id => m_sGraphicID;

    /// <summary>Null until the level is first seen.</summary>
    public CAgentLod? agent { get; set; }

    /// <summary>Nobody has a model for it.</summary>
    internal bool IsMissing { get; set; }
}
