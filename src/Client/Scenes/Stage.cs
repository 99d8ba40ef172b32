/*
 * Builds the nodes that the scenes put together: a camera, effects and animated figures. Effect
 * and Figure load the shaders first and then clone what Packaged hands out, so that a scene places
 * and changes its own copy. Figure also uses Material and Show for its shadow. Nothing is kept
 * here between calls.
 */
using Game.Effects.PostProcessing;

namespace Client.Scenes;

/// <summary>What the scenes have in common: the light of the valley, a camera, and figures out of the game's bundles.</summary>
internal static class Stage
{
    /// <summary>The number of an animator that chooses the clip.</summary>
    public const string State = "state";

    /// <summary>
    /// Throws ArgumentException when no shader has that name, so a misspelt one shows at once.
    /// </summary>
    public static Material Material(string shader)
    {
        Packaged.LoadShaders();
        return new Material(Shader.Find(shader) ?? throw new ArgumentException($"There is no shader {shader}"));
    }

    public static Camera Camera(Vector3 from, Vector3 to, float fieldOfView = 34)
    {
        // By this tag the scenes find the camera again as Camera.Main, so they call this before
        // they read it.
        var node = new Node("Main Camera") { Tag = Engine.Rendering.Camera.MainTag };
        node.Transform.LocalPosition = from;
        node.Transform.LookAt(to);
        var camera = node.Add<Camera>();
        (camera.FieldOfView, camera.Far) = (fieldOfView, 120);
        node.Add<CPostProcessLayer>().m_Quality = CPostProcessLayer.Quality.Medium;
        var bloom = node.Add<CBloom>();
        (bloom.m_Threshold, bloom.m_Intensity, bloom.m_Saturation) = (0.76f, 1.7f, 0.1f);
        return camera;
    }

    public static Node Show(string name, Mesh mesh, Material material)
    {
        var node = new Node(name);
        var renderer = node.Add<MeshRenderer>();
        (renderer.Mesh, renderer.Material) = (mesh, material);
        return node;
    }

    /// <summary>An effect out of the content.</summary>
    public static Node Effect(string name, Vector3 at)
    {
        Packaged.LoadShaders();
        var effect = Packaged.Load<Node>("Effect/Duskhollow/" + name).Clone();
        effect.Transform.LocalPosition = at;
        return effect;
    }

    /// <summary>A figure that breathes, with the round shadow under it.</summary>
    public static SkinnedRenderer Figure(string name, Vector3 at, float turn = 180, string? shader = null)
    {
        Packaged.LoadShaders();
        var node = Packaged.Load<Node>($"Roles/{name}/high").Clone();
        node.Name = name;
        // The x position also sets where the idle clip starts: -2.2 gives 0.946 of its length and
        // 1.7 gives 0.731.
        node.Transform.LocalPosition = at;
        node.Transform.LocalEuler = new Vector3(0, turn, 0);
        var animator = node.Get<Animator>()!;
        animator.SetParameter(State, (int)FigureClip.Idle);
        // figures side by side do not breathe as one
        animator.Play("idle_1", -1, MathF.Abs(at.X * 0.43f) % 1);

        // The renderer lies below the root, and it is what the caller gets; the scenes climb to
        // its parent to reach the figure itself.
        var renderer = node.Get<SkinnedRenderer>(Reach.Below)!;
        if (shader != null) renderer.Material = Material(shader);
        var shadow = Show("Shadow", Ground, Material("Duskhollow/Shadow"));
        shadow.Transform.SetParent(node.Transform, false);
        shadow.Get<MeshRenderer>()!.CastsShadows = false;
        return renderer;
    }

    /// <summary>
    /// Makes a new mesh at each read: a flat quad of 1 by 0.8 around the origin, raised by 0.03 to
    /// lie just above a floor at height 0.
    /// </summary>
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
