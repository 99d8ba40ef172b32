namespace Game.Effects;

/// <summary>Tints the figures below its node.</summary>
public sealed class Discolouring : Component
{
    private const string Keyword = "DISCOLOURING_ON";
    private static readonly ShaderProperty Tint = "_DiscolouringColor", Strength = "_DiscolouringIntensity";

    public Color m_color = Color.White;
    public float m_intensity = 1;

    private ShaderValues? materialProperty;
    private SkinnedRenderer[] renderers = [];

    protected override void OnCreate()
    {
        var own = Node.GetAll<SkinnedRenderer>(Reach.Self);
        renderers = Array.FindAll(Node.GetAll<SkinnedRenderer>(Reach.AllBelow), found => !own.Contains(found));
        Shader.Globals.SetKeyword(Keyword, true);
    }

    protected override void OnEnable()
    {
        Shader.Globals.SetKeyword(Keyword, true);
        Show(m_color, m_intensity);
    }

    protected override void OnDisable() => Show(Color.White, 1);

    protected override void OnDestroy()
    {
        (materialProperty, renderers) = (null, []);
        Shader.Globals.SetKeyword(Keyword, false);
    }

    private void Show(Color color, float intensity)
    {
        materialProperty ??= new();
        foreach (var renderer in renderers)
        {
            if (renderer == null) continue;
            renderer.GetValues(materialProperty);
            materialProperty.Set(Tint, color);
            materialProperty.Set(Strength, intensity);
            renderer.SetValues(materialProperty);
        }
    }
}
