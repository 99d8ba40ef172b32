/*
 * Gives a renderer its stored light map index and offset, and hands its material two textures
 * chosen from a list by start and end index. Setting the properties only changes the stored
 * values; the renderer follows at the next LoadLightmap, which also runs on enabling unless that
 * is switched off.
 */
namespace Game.Scenery.Lightmaps;

/// <summary>Beside a renderer with several light maps, of which its material mixes two.</summary>
public class TemplateMultiLightmapData : Component
{
    private static readonly ShaderProperty First = "_LightMap_1", Second = "_LightMap_2";

    public bool AutoLoadOnEnable = true;

    [Stored] private Vector4 _lightmapScaleOffset;
    [Stored] private int _lightmapIndex;
    [Stored] private List<Texture> _lightmapColors = [];
    [Stored] private int _startIndex;
    /// <summary>
    /// With the start at 0, the first two maps are mixed by default.
    /// </summary>
    [Stored] private int _endIndex = 1;
    private readonly ShaderValues block = new();

    public Vector4 lightmapScaleOffset => _lightmapScaleOffset;
    public int lightmapIndex => _lightmapIndex;
    public List<Texture> lightmapColors { get => _lightmapColors; set => _lightmapColors = value; }
    public int StartIndex { get => _startIndex; set => _startIndex = value; }
    public int EndIndex { get => _endIndex; set => _endIndex = value; }

    public void SaveLightmapIndexOffset(int index, Vector4 scaleOffset) => (_lightmapIndex, _lightmapScaleOffset) = (index, scaleOffset);

    public void LoadLightmapByIndex(int startI, int endI)
    {
        (_startIndex, _endIndex) = (startI, endI);
        LoadLightmap();
    }

    public void LoadLightmap()
    {
        if (Node.Get<Renderer>() is not { } renderer) return;
        (renderer.LightmapIndex, renderer.LightmapScaleOffset) = (_lightmapIndex, _lightmapScaleOffset);
        // Reads the renderer's present values first, so that writing the block back keeps those
        // set by others.
        renderer.GetValues(block);
        Set(First, _startIndex);
        Set(Second, _endIndex);
        renderer.SetValues(block);
    }

    protected override void OnEnable()
    {
        if (AutoLoadOnEnable) LoadLightmap();
    }

    private void Set(ShaderProperty name, int index)
    {
        // An index outside the list, negative ones included, removes the texture; otherwise the
        // one from an earlier load would stay in the block.
        if ((uint)index < (uint)_lightmapColors.Count) block.Set(name, _lightmapColors[index]);
        else block.Remove(name);
    }
}
