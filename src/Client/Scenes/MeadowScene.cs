/*
 * Builds the meadow in one pass from the packaged yard, a generated ground, a pond, grass and a
 * few figures. HeightAt is the one source of the terrain's shape: Ground takes its vertices from
 * it and ShowGrass plants by it, so that blades stand on the ground and stay out of the water.
 * Layers decide what the pond reflects. Shaders must be loaded before the first material is made,
 * and the camera must exist before ShowDetail and the errand, which read Camera.Main.
 */
using Engine.Physics;
using Game.Scenery.Detail;
using Game.Scenery.Grass;
using Game.Scenery.Lights;
using Game.Scenery.Water;
using Game.Script.Helpers;

namespace Client.Scenes;

/// <summary>A pond in a meadow: water that mirrors, grass that bends before Tansy.</summary>
internal static class MeadowScene
{
    private const float Wide = 24, Shore = 3.1f, WaterLevel = -0.16f;
    private const int Cells = 72, Blades = 16000;
    private static readonly Vector2 Pond = new(1.2f, -2.6f);

    public static void Open()
    {
        Packaged.LoadShaders();
        var yard = Packaged.Load<Node>("Scenes/Battle/Lampyard").Clone();
        // The yard's own camera, set and lantern fire make way for what this scene puts there
        // itself; a path that is not in the template ends the opening here.
        foreach (var gone in (string[])["Environment/Parent/Main Camera", "set", "lantern_fire"]) yard.Transform.Find(gone)!.Node.Active = false;
        // The water reflects only the layers Scene and WorldObject, so the backdrop would be
        // absent from the mirror image in another layer.
        yard.Transform.Find("backdrop")!.Node.Layer = Layers.Number("Scene");
        Stage.Camera(new Vector3(0.2f, 1.9f, -10.4f), new Vector3(0.2f, 0.4f, 0), 36);

        Stage.Show("Ground", Ground(), Stage.Material("Duskhollow/Set")).Layer = Layers.Number("Scene");
        ShowWater();
        ShowGrass();
        var tansy = Put("Tansy", new(-3.4f, 0, -4.6f));
        tansy.Add<CGrassCollisionAgent>().m_Range = 0.7f;
        Put("Merrin", new(2.4f, 0, 1.1f));
        Put("Ibbet", new(0.3f, 0, 0.9f));
        ShowDetail(new(-0.9f, 0, 2.6f));
        ThrowLight(new(-2.2f, 0.2f, -3.4f));
        var errand = tansy.Add<Errand>();
        errand.Audience = Camera.Main!.Transform.Position;
        // The second step names the place where Tansy was put, so that the errand ends where it
        // began; change both together.
        errand.Steps = [(new(-2.2f, 0, 0.4f), FigureClip.Victory, 2), (new(-3.4f, 0, -4.6f), FigureClip.Idle, 1)];
    }

    private static Node Put(string name, Vector3 at)
    {
        // Stage.Figure gives back a part beneath the figure's root. The root is what callers need,
        // so that the grass agent and the errand act on the figure as a whole.
        var figure = Stage.Figure(name, at).Node.Transform.Parent!.Node;
        figure.Transform.SetLayer("WorldObject");
        return figure;
    }

    /// <summary>A light from afar; whoever is near enough sees that it is Pell.</summary>
    private static void ShowDetail(Vector3 at)
    {
        // The manager and the loader are set up before the group, whose only level names its
        // graphic by path; PackagedModels answers such a path from the bundles.
        new Node("Detail").Add<CLodManager>().target = Camera.Main!.Transform;
        CTemplateLoader.instance.RegisterLoadAction(new PackagedModels());
        var group = new Node("Pell").Add<CLodGroup>();
        group.Transform.Position = at;
        StoredText.ReadFields(group, """{ "m_listLevels": [{ "m_fRatio": 1, "m_sGraphicID": "Roles/Pell/high" }] }""");
    }

    /// <summary>A star of light lies on the grass, as if a lamp hung over it.</summary>
    private static void ThrowLight(Vector3 at)
    {
        const float size = 4;
        var corners = new Vector3[8];
        // The three bits of i choose the side on x, y and z: 5 is binary 101, so it gives (1, 0,
        // 1), less a half (0.5, -0.5, 0.5), times 4 (2, -2, 2). The face list below relies on this
        // numbering.
        for (var i = 0; i < 8; i++) corners[i] = (new Vector3(i & 1, i >> 1 & 1, i >> 2) - new Vector3(0.5f)) * size;
        var box = new Mesh("Box") { Positions = corners };
        box.SetIndices([4, 5, 7, 6, 1, 0, 2, 3, 0, 4, 6, 2, 5, 1, 3, 7, 6, 7, 3, 2, 0, 1, 5, 4], 0, Topology.Quads);
        var look = Stage.Material("Duskhollow/Projector");
        look.MainTexture = Packaged.Load<Texture>("Common/Shapes/star", "Common/Shapes");
        look.Set("_TintColor", new Color(1, 0.72f, 0.32f));
        var node = Stage.Show("Lamplight", box, look);
        node.Get<MeshRenderer>()!.CastsShadows = false;
        node.Add<HitBox>().Size = new(size);
        node.Add<CubeProjector>();
        (node.Transform.Position, node.Transform.Euler) = (at, new(90, 20, 0));
    }

    private static void ShowWater()
    {
        var look = Packaged.Load<Material>("Common/Materials/water", "Common/Materials");
        // The square reaches 4 units from the pond's centre and the shore at most 3.1 * 1.16,
        // about 3.6, so its edges stay hidden under the higher ground.
        var surface = new Mesh("Pond") { Positions = [new(-4, 0, -4), new(-4, 0, 4), new(4, 0, 4), new(4, 0, -4)] };
        surface.SetIndices([0, 1, 2, 3], 0, Topology.Quads);
        var node = Stage.Show("Pond", surface, look);
        (node.Layer, node.Transform.Position) = (Layers.Number("Mirror"), new(Pond.X, WaterLevel, Pond.Y));
        node.Get<MeshRenderer>()!.CastsShadows = false;
        // The pond's own layer, Mirror, is not among the reflected ones, which keeps the surface
        // out of its own reflection.
        var water = node.Add<CSimpleWater>();
        (water.WaterMat, water.m_ClipPlaneOffset, water.m_ReflectLayers) = (look, 0.01f, Layers.Mask("Scene", "WorldObject"));
        water.SetQuality();
    }

    private static void ShowGrass()
    {
        // Inactive until the settings and the whole list of blades are filled in, so that the
        // renderer first becomes active with complete data.
        var node = new Node("Grass") { Active = false };
        var grass = node.Add<CGrassRenderer>();
        grass.m_Mesh = CGrassMeshGenerater.Generate(CGrassMeshGenerater.GRASS_MESH_TYPE.GM_TYPE_0, 0.4f, 0.03f);
        (grass.m_ColorButtom, grass.m_ColorMid, grass.m_ColorTop) = (new(0.19f, 0.29f, 0.31f), new(0.33f, 0.47f, 0.36f), new(0.66f, 0.67f, 0.42f));
        (grass.m_ColorShadow, grass.m_fShadowIntensity) = (new(0.12f, 0.13f, 0.26f), 0.5f);
        (grass.m_fWindDir, grass.m_fWindForce, grass.m_fSwaySpeed, grass.m_fSwayRange) = (70, 0.3f, 2.2f, 0.35f);
        (grass.m_fClipDistance, grass.m_vTerrainSize, grass.m_vTerrainOffset) = (40, new(Wide), new(-Wide / 2));
        // A fixed seed plants the same meadow on each run; another random call in the loop, or
        // another order of them, changes every blade after it.
        var random = new Random(3);
        // Counts blades planted, not attempts: a place lower than -0.11, in the pond or at its
        // rim, is skipped and another is drawn, so the full 16000 are reached.
        while (grass.m_listObjctInfos.Count < Blades)
        {
            // Runs from 0 to 24, while HeightAt expects places around the middle, from -12 to 12;
            // hence half the width is taken off for the height only.
            var at = new Vector2(random.NextSingle(), random.NextSingle()) * Wide;
            var height = HeightAt(at - new Vector2(Wide / 2));
            if (height < WaterLevel + 0.05f) continue;
            grass.m_listObjctInfos.Add(new(new(at.X, height, at.Y), random.Next(360), 0.6f + random.NextSingle() * 0.8f, new Vector3(0.85f + random.NextSingle() * 0.3f)));
        }
        node.Active = true;
    }

    /// <summary>Flat, with a hollow for the pond.</summary>
    private static float HeightAt(Vector2 at)
    {
        // The angle makes the shore uneven: two sine waves vary its radius by up to 16 percent.
        // From that line inwards the bed sinks over 1.6 units to -0.9, so 0.8 units inside it lies
        // at -0.45. Outside, the clamp gives 0 and only the ripple of at most 0.04 remains.
        var angle = MathF.Atan2(at.Y - Pond.Y, at.X - Pond.X);
        var inside = Shore * (1 + 0.1f * MathF.Sin(angle * 3) + 0.06f * MathF.Sin(angle * 5 + 1)) - Vector2.Distance(at, Pond);
        return -0.9f * Math.Clamp(inside / 1.6f, 0, 1) + 0.04f * MathF.Sin(at.X * 1.1f) * MathF.Cos(at.Y * 0.9f);
    }

    private sealed class PackagedModels : ILoadAction
    {
        /// <summary>
        /// Loads and calls back before it returns, which is why Update has no work. A missing asset
        /// throws in Packaged.Load, and the callback is then not run.
        /// </summary>
        public void LoadObject(string asset_path, ObjectLoaded? callback) => callback?.Invoke(asset_path, Packaged.Load<Node>(asset_path), true);

        public void Update() { }
    }

    private static Mesh Ground()
    {
        var mesh = new Mesh("Ground");
        var corners = new Vector3[(Cells + 1) * (Cells + 1)];
        var colors = new Color[corners.Length];
        for (var i = 0; i < corners.Length; i++)
        {
            // There is one vertex more than cells in each direction, 73 by 73. Index 0 lies at
            // (-12, -12), 72 at (12, -12), and 73 begins the next row.
            var at = new Vector2(i % (Cells + 1), i / (Cells + 1)) / Cells * Wide - new Vector2(Wide / 2);
            var height = HeightAt(at);
            corners[i] = new(at.X, height, at.Y);
            // A height of -0.3 gives the first colour, the bed, and -0.05 the second, the meadow.
            colors[i] = Color.Lerp(new(0.5f, 0.44f, 0.42f), new(0.24f, 0.36f, 0.32f), (height + 0.3f) * 4);
        }
        (mesh.Positions, mesh.Colors, mesh.Normals) = (corners, colors, [.. corners.Select(_ => Vector3.UnitY)]);
        var quads = new List<int>();
        for (var i = 0; i < Cells * Cells; i++)
        {
            // Skips the extra vertex that ends each row: cell 73 is row 1, column 1, so its first
            // corner is 74 and the quad is 74, 147, 148, 75.
            var first = i / Cells * (Cells + 1) + i % Cells;
            quads.AddRange([first, first + Cells + 1, first + Cells + 2, first + 1]);
        }
        mesh.SetIndices([.. quads], 0, Topology.Quads);
        return mesh;
    }
}
