namespace Game.Cameras;

/// <summary>The cameras that the rig begins with.</summary>
public class GraphicsSettingAsset : JScriptableObject
{
    /// <summary>The rig steps with the fixed steps, not with the frames.</summary>
    public bool UseFixedUpdate;

    /// <summary>The virtual camera that is followed also decides about the lens.</summary>
    public bool AllowVCamParaCover = true;
    public GCamGDesInfo MainCamDesInfo;
    public List<GCamGDesInfo>? SubCamGDesInfos;
}
