namespace Client.Scenes;

/// <summary>What the scenes have in common: the light of the valley, a camera, and nodes that show a mesh.</summary>
internal static class Stage
{
    private static readonly string Shaders = Path.Combine(AppContext.BaseDirectory, "content", "shaders");

    public static Material Material(string shader)
    {
        Shader? found = Shader.Find(shader);
        if (found == null)
        {
            string text = File.ReadAllText(Path.Combine(Shaders, shader + ".glsl"));
            found = new Shader(ShaderText.Parse(text, name => File.ReadAllText(Path.Combine(Shaders, name + ".glsl"))));
        }
        return new Material(found);
    }

    public static void Light()
    {
        var node = new Node("Sun");
        node.Transform.LocalEuler = new Vector3(34, 48, 0);
        Light sun = node.Add<Light>();
        (sun.Kind, sun.Shadows, sun.Color) = (LightKind.Directional, LightShadows.Soft, new Color(1.06f, 0.98f, 0.86f));
        SceneLook.Sun = sun;
        SceneLook.Sky = Material("Duskhollow/Sky");
        (SceneLook.Fog, SceneLook.FogKind, SceneLook.FogColor) = (true, FogKind.Exponential, new Color(0.36f, 0.33f, 0.52f));
        SceneLook.FogDensity = 0.012f;
        Vector3 toward = -node.Transform.Forward;
        Shader.Globals.Set("_DirectionalLightDir", new Vector4(toward, 1));
        Shader.Globals.Set("_DirectionalLightColor", sun.Color);
        Shader.Globals.Set("_AmbientColor", new Color(0.05f, 0.08f, 0.13f));
    }

    public static Camera Camera(Vector3 from, Vector3 to)
    {
        var node = new Node("Main Camera") { Tag = Engine.Rendering.Camera.MainTag };
        node.Transform.LocalPosition = from;
        node.Transform.LookAt(to);
        Camera camera = node.Add<Camera>();
        (camera.FieldOfView, camera.Far) = (34, 120);
        return camera;
    }

    public static Node Show(string name, Mesh mesh, Material material)
    {
        var node = new Node(name);
        MeshRenderer renderer = node.Add<MeshRenderer>();
        (renderer.Mesh, renderer.Material) = (mesh, material);
        return node;
    }
}
