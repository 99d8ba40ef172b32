/*
 * Holds the lens values of a camera as one value. GraphicsCamUtility writes them to a camera while
 * init is false, and GraphicsManager reads them as the fallback for whatever the leading virtual
 * camera does not override. The constructor sets init, while default skips the constructor and
 * leaves init false and the numbers zero.
 */
namespace Game.Cameras;

/// <summary>How a camera sees.</summary>
[Stored]
public record struct GCLensSetting
{
    private const int Sky = (int)CameraClear.Sky, ProjectDefault = -1;

    /// <summary>It has been applied already: a camera that gets it keeps its own lens.</summary>
    public bool init;
    /// <summary>
    /// Kept as a plain number and cast to CameraClear when it is written to a camera.
    /// </summary>
    public int ClearFlags;
    public Color BackgroundColor;
    public bool isOrthographicCamera;
    public float OrthographicSize;
    public float FieldOfView;
    public float NearClipPlane;
    public float FarClipPlane;
    public int RenderingPath;
    public bool UseOcclusionCulling;
    public bool AllowHDR;
    public bool AllowMSAA;

    public GCLensSetting(
        int clearFlags, Color backgroundColor, bool isOrthographicCamera, float orthographicSize, float fieldOfView, float nearClipPlane,
        float farClipPlane, int renderingPath, bool useOcclusionCulling, bool allowHDR, bool allowMSAA)
    {
        init = true;
        (ClearFlags, BackgroundColor) = (clearFlags, backgroundColor);
        (this.isOrthographicCamera, OrthographicSize, FieldOfView) = (isOrthographicCamera, orthographicSize, fieldOfView);
        (NearClipPlane, FarClipPlane) = (nearClipPlane, farClipPlane);
        (RenderingPath, UseOcclusionCulling, AllowHDR, AllowMSAA) = (renderingPath, useOcclusionCulling, allowHDR, allowMSAA);
    }

    /// <summary>
    /// Goes through the constructor, so init is true: ApplyDesDataToCameraFormDesInfo leaves the
    /// camera's lens alone.
    /// </summary>
    public static GCLensSetting Default() => new(Sky, new(0, 0, 1), false, 5, 60, 0.3f, 1000, ProjectDefault, true, true, true);
}
