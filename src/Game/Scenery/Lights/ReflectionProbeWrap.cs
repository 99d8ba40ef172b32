namespace Game.Scenery.Lights;

/// <summary>Gives a probe its saved surroundings back and offers them to all shaders.</summary>
public class ReflectionProbeWrap : Component
{
    private static readonly ShaderProperty Surroundings = "_ReflectionProbe";

    public Color rBackColor;
    public Texture? rBakedTexture;
    public Texture? rCustomBakedTexture;
    public float rIntensity;
    public int rResolution;

    /// <summary>The values above are to be used.</summary>
    public bool isSaved;

    private ReflectionProbe? _reflectionProbe;

    public ReflectionProbe? reflectionProbe
    {
        get
        {
            if (_reflectionProbe == null) GetOriginReflection();
            return _reflectionProbe;
        }
    }

    public void GetOriginReflection() => _reflectionProbe = Node.Get<ReflectionProbe>();

    public void SetReflectionData()
    {
        if (reflectionProbe is not { } probe) return;
        (probe.Background, probe.BakedTexture, probe.CustomTexture) = (rBackColor, rBakedTexture, rCustomBakedTexture);
        (probe.Intensity, probe.Resolution) = (rIntensity, rResolution);
    }

    protected override void OnEnable()
    {
        GetOriginReflection();
        if (isSaved) SetReflectionData();
        if (_reflectionProbe != null) Shader.Globals.Set(Surroundings, _reflectionProbe.BakedTexture);
    }
}
