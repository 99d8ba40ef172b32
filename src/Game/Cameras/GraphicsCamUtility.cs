/*
 * Turns camera descriptions into settings on real cameras, and layer names into culling masks.
 * GraphicsManager calls ApplyDesDataToCameraFormDesInfo for the main camera and each described sub
 * camera during its set-up, and the manager's callbacks are told from there.
 */
namespace Game.Cameras;

public static class GraphicsCamUtility
{
    /// <summary>
    /// A mask has one bit for each layer. As 32 is a power of two, LayerCount - 1 = 31 also serves
    /// to wrap layer numbers: -1 &amp; 31 gives 31.
    /// </summary>
    private const int LayerCount = 32;

    /// <summary>The lens is written only if it has not been applied before.</summary>
    public static void ApplyDesDataToCameraFormDesInfo(Camera camera, GCamGDesInfo info)
    {
        camera.Node.Name = info.name ?? "";
        (camera.DrawOrder, camera.CullingMask) = (info.depth, info.cullingMask);
        if (!info.lensSetting.init)
        {
            ApplyLens(camera, info.lensSetting);
            // The description is a copy, so this mark reaches the callbacks below but not the
            // caller's settings.
            info.lensSetting.init = true;
        }
        // Must follow ApplyLens, which writes Clear as well and would undo it.
        if (info.type == SubGCamType.Normal) camera.Clear = CameraClear.Nothing;
        if (GraphicsManager.Instance is not { } manager) return;
        (info.type == SubGCamType.MainCamera ? manager.OnMainCameraInited : manager.OnSubCameraInited)?.Invoke(camera, info);
    }

    /// <summary>The names of all layers, by number.</summary>
    public static string[] GetMaskDisplayOption() => [.. Enumerable.Range(0, LayerCount).Select(Layers.Name)];

    /// <summary>Only those with a name.</summary>
    public static string[] GetMaskDisplayOption(out int[] indexs)
    {
        // Runs parallel to the returned names: the name at place i belongs to layer indexs[i].
        indexs = [.. Enumerable.Range(0, LayerCount).Where(static layer => Layers.Name(layer) != "")];
        return [.. indexs.Select(Layers.Name)];
    }

    /// <summary>"Nothing", "Everything", or layers with "|" between them. An unknown name counts as the last layer.</summary>
    public static int ParseLayerStrToCullingMask(string? layerStr) => layerStr?.ToLowerInvariant() switch
    {
        null or "" or "nothing" => 0,
        "all" or "everything" => -1,
        _ => layerStr.Split('|').Aggregate(0, static (mask, layer) => mask | 1 << (Layers.Number(layer) & LayerCount - 1)),
    };

    private static void ApplyLens(Camera camera, in GCLensSetting lens)
    {
        (camera.Clear, camera.Background) = ((CameraClear)lens.ClearFlags, lens.BackgroundColor);
        (camera.Orthographic, camera.OrthographicSize, camera.FieldOfView) = (lens.isOrthographicCamera, lens.OrthographicSize, lens.FieldOfView);
        (camera.Near, camera.Far) = (lens.NearClipPlane, lens.FarClipPlane);
        (camera.RenderingPath, camera.OcclusionCulling) = (lens.RenderingPath, lens.UseOcclusionCulling);
        (camera.AllowHdr, camera.AllowSamples) = (lens.AllowHDR, lens.AllowMSAA);
    }
}
