/*
 * Replaces the materials of the node's mesh or skinned renderer with a single inspection material,
 * and gives the old ones back when the component is disabled. OnUpdate makes the swap as soon as
 * both the shader and a fitting renderer are found. SetViewType writes into the material made
 * there, so a call before the swap has no effect.
 */
namespace Game.App.View;

/// <summary>While it is on, the model wears one inspection material, whose number chooses what it shows.</summary>
public sealed class MeshChecker : Component
{
    private const string ShaderName = "FrameworkTools/ModelChecker";

    private static readonly Color Blue = new(0, 0, 1, 1);
    private static readonly Color Yellow = new(1, 0.92156863f, 0.015686275f, 1);

    public Shader? _ckShader;
    public int ViewType;
    public Texture? mainTexture;
    public float SingleSideValue;
    public bool ShowDubbleSide;
    public bool ShowTriangleLine;
    public Color TriangleLineColor = Blue;
    public bool ShowVertexNormal;
    public float DrawVertexNormalLineLength = 0.05f;
    public Color VertexNormalColor = Blue;
    public bool ShowTriganleNormal;
    public float DrawTriganleNormalLineLength = 0.05f;
    public Color TriganleNormalColor = Blue;
    public bool ShowVertexTangentLine;
    public float DrawVertexTangentLineLength = 0.05f;
    public Color TangentVertexColor = Yellow;
    public bool ShowTriganleTangentLine;
    public float DrawTriganleTangentLineLength = 0.05f;
    public Color TangentTriganleColor = Yellow;

    private Material?[] orginalMaterials = [];
    private Material? cMaterial;
    private Renderer? _renderer;

    public void SetViewType(int viewType)
    {
        if (cMaterial != null) cMaterial.Set("_checkType", viewType);
    }

    public void SetViewType(int viewType, Texture? t2d)
    {
        SetViewType(viewType);
        if (cMaterial != null) cMaterial.Set("_MainTex", t2d);
    }

    protected override void OnUpdate()
    {
        // A material that exists means the swap is done; until then each update searches again, so
        // a renderer added late is still found.
        if (cMaterial != null) return;
        if (_ckShader == null) _ckShader = Shader.Find(ShaderName);
        var worn = Node.Get<Renderer>();
        if (_ckShader == null || worn is not (MeshRenderer or SkinnedRenderer)) return;
        _renderer = worn;
        cMaterial = new Material(_ckShader);
        // Must be read before the next line overwrites it, because OnDisable restores from this
        // array. The new array keeps its length: three slots get the same material three times.
        orginalMaterials = _renderer.Materials;
        _renderer.Materials = Array.ConvertAll(orginalMaterials, _ => cMaterial);
    }

    protected override void OnDisable()
    {
        if (cMaterial == null) return;
        // The old materials go back before the inspection material is destroyed, so the renderer
        // is not left wearing a dead one.
        if (_renderer != null) _renderer.Materials = orginalMaterials;
        cMaterial.Destroy();
        (_renderer, cMaterial, orginalMaterials) = (null, null, []);
    }
}
