using ContentBuilder.Figures;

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

    /// <summary>The low warm sun, the sky and the haze between the hills.</summary>
    public static void Light()
    {
        var node = new Node("Sun");
        node.Transform.LocalEuler = new Vector3(34, 48, 0);
        Light sun = node.Add<Light>();
        (sun.Kind, sun.Shadows, sun.Color) = (LightKind.Directional, LightShadows.Soft, new Color(1.06f, 0.98f, 0.86f));
        SceneLook.Sun = sun;
        SceneLook.Sky = Material("Duskhollow/Sky");
        (SceneLook.Fog, SceneLook.FogKind, SceneLook.FogColor, SceneLook.FogDensity) = (true, FogKind.Exponential, new Color(0.36f, 0.33f, 0.52f), 0.012f);
        Shader.Globals.Set("_DirectionalLightDir", new Vector4(-node.Transform.Forward, 1));
        Shader.Globals.Set("_DirectionalLightColor", sun.Color);
        Shader.Globals.Set("_AmbientColor", new Color(0.05f, 0.08f, 0.13f));
    }

    /// <summary>Up to four lamps with their range.</summary>
    public static void Lamps(params (Vector3 At, float Range, float Strength)[] lamps)
    {
        Vector4 x = default, y = default, z = default, range = default;
        for (int i = 0; i < Math.Min(lamps.Length, 4); i++)
        {
            (x[i], y[i], z[i], range[i]) = (lamps[i].At.X, lamps[i].At.Y, lamps[i].At.Z, lamps[i].Range * lamps[i].Range);
            Shader.Globals.Set("_CustomLightColor" + i, new Vector4(1, 0.66f, 0.3f, 1) * lamps[i].Strength);
        }
        Shader.Globals.Set("_CustomLightPosX", x);
        Shader.Globals.Set("_CustomLightPosY", y);
        Shader.Globals.Set("_CustomLightPosZ", z);
        Shader.Globals.Set("_CustomLightAtten", range);
    }

    public static Camera Camera(Vector3 from, Vector3 to, float fieldOfView = 34)
    {
        var node = new Node("Main Camera") { Tag = Engine.Rendering.Camera.MainTag };
        node.Transform.LocalPosition = from;
        node.Transform.LookAt(to);
        Camera camera = node.Add<Camera>();
        (camera.FieldOfView, camera.Far) = (fieldOfView, 120);
        node.Add<Glow>();
        return camera;
    }

    public static Node Show(string name, Mesh mesh, Material material)
    {
        var node = new Node(name);
        MeshRenderer renderer = node.Add<MeshRenderer>();
        (renderer.Mesh, renderer.Material) = (mesh, material);
        return node;
    }

    /// <summary>A figure that breathes, with the round shadow under it.</summary>
    public static SkinnedRenderer Figure(Figure figure, Vector3 at, float turn = 180, string shader = "Duskhollow/Figure", string clip = "idle_1")
    {
        figure.Build();
        var node = new Node(figure.Name);
        node.Transform.LocalPosition = at;
        node.Transform.LocalEuler = new Vector3(0, turn, 0);
        Transform[] bones = FigureBody.MakeBones(figure, node.Transform);
        FigureBody.Animate(node, figure, clip, at.X * 0.43f + 5);

        Mesh mesh = ShapeMesh.From(figure.Mesh, figure.Name);
        mesh.Weights = [.. figure.Mesh.Bones.Select(b => new BoneWeight((byte)b.First, (byte)b.Second, 0, 0, new Vector4(1 - b.SecondWeight, b.SecondWeight, 0, 0)))];
        SkinnedRenderer renderer = node.Add<SkinnedRenderer>();
        (renderer.Bones, renderer.Mesh, renderer.Material, renderer.CastsShadows) = (bones, mesh, Material(shader), false);
        renderer.RootBone = renderer.Bones[0];
        mesh.BindPoses = [.. Enumerable.Range(0, renderer.Bones.Length).Select(i => Matrix4x4.CreateTranslation(-figure.Rest((FigureBone)i)))];

        Node shadow = Show("Shadow", Ground, Material("Duskhollow/Shadow"));
        shadow.Transform.SetParent(node.Transform, false);
        shadow.Get<MeshRenderer>()!.CastsShadows = false;
        return renderer;
    }

    private static Mesh Ground
    {
        get
        {
            var mesh = new Mesh("Ground") { Positions = [new(-0.5f, 0.03f, -0.4f), new(-0.5f, 0.03f, 0.4f), new(0.5f, 0.03f, 0.4f), new(0.5f, 0.03f, -0.4f)], Uv0 = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)] };
            mesh.SetIndices([0, 1, 2, 3], 0, Topology.Quads);
            return mesh;
        }
    }
}
