/*
 * Borrows a place in the scene's light map list while the component is enabled. LoadLightmap asks
 * the manager, whose callback fetches the index and sets it on the renderer; GiveBack undoes both.
 * Each use taken is matched by one returned.
 */
namespace Game.Scenery.Lightmaps;

/// <summary>Brings its light maps along and adds them to those of the scene while it is there.</summary>
public class EvPLightmapData : TemplateLightmapData
{
    private const int NoLightmap = -1;

    public Texture? lightmapColor;
    public Texture? lightmapDir;
    public Texture? shadowMask;

    private bool isInitStart;
    /// <summary>
    /// Set once a place is really held; isInitStart alone means the request is still pending.
    /// </summary>
    private bool isInitOver;

    /// <summary>Its place is a new one each time.</summary>
    public override void SaveLightmap() { }

    public override void LoadLightmap()
    {
        if (_renderer is null || isInitStart) return;
        isInitStart = true;
        LightmapManager.Request(() =>
        {
            if (this == null || _renderer is not { } renderer) return;
            _lightmapIndex = LightmapManager.Instance.GetLightMapIndex(lightmapColor, lightmapDir, shadowMask);
            (renderer.LightmapScaleOffset, renderer.LightmapIndex) = (_lightmapScaleOffset, _lightmapIndex);
            isInitOver = true;
            // Disabled while the request was pending: OnDisable had nothing to return yet, so it
            // happens here.
            if (!Running) GiveBack();
        });
    }

    protected override void OnDisable() => GiveBack();

    private void GiveBack()
    {
        if (!isInitOver) return;
        (isInitStart, isInitOver) = (false, false);
        if (_renderer is { } renderer) (renderer.LightmapIndex, renderer.LightmapScaleOffset) = (NoLightmap, new(0, 0, 1, 1));
        // The manager may be gone before this component is.
        if (LightmapManager.IsInit()) LightmapManager.Instance.DisposeLightmapData(lightmapColor, lightmapDir, shadowMask);
    }
}
