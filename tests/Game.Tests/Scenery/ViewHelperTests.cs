/*
 * Covers the helpers that change how things look depending on who stands where: walls that fade
 * before the hero, things hidden from the camera, shade on figures, and meshes that morph. The
 * common thread is state that must come back, such as queue, tint, layer or shadow casting, even
 * when two helpers hold the same thing or one is switched off midway. Most tests place nodes, run
 * frames so that physics and fades can advance, and then read the material, layer or renderer
 * values.
 */
using Engine.Physics;
using EngineCenter;
using Game.Cameras;
using Game.Scenery.Morphing;
using Game.Scenery.Views;
using Game.Story.World;

namespace Game.Tests.Scenery;

public sealed class ViewHelperTests : IDisposable
{
    private readonly GameWorld game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void What_hides_the_hero_becomes_see_through_and_solid_again()
    {
        var wall = new Node("wall") { Layer = 9 };
        // The wall stands halfway between the hero at the origin and the eye at z = -10.
        wall.Transform.Position = new(0, 0, -5);
        wall.Add<HitBox>().Size = new(2, 2, 1);
        wall.Add<OcclusionCheckTag>();
        var bricks = new Node("bricks", wall.Transform).Add<MeshRenderer>();
        bricks.Material = new(Shader.Find("UI/Default")!) { Queue = 2000 };
        bricks.Material.Set("_TintColor", Color.White);
        var hero = new Node("hero").Add<OcclusionCheckCast>();
        hero.monitor = new Node("eye").Transform;
        hero.monitor.Position = new(0, 0, -10);

        game.World.RunFrames(7);
        // After a few frames the material has already changed to blending, well before the fade is
        // over, since alpha would not show on a solid one.
        Assert.Equal((3000, 5f, true), (bricks.Material!.Queue, bricks.Material.GetFloat("_srcBlend"), bricks.Material.IsKeywordOn("_ALPHA_ON")));
        game.World.RunFrames(40);
        // 0.2 is where the fade ends, and the wall is never fully invisible.
        Assert.Equal(0.2f, bricks.Material.GetColor("_TintColor").A, 0.001f);
        hero.monitor.Position = new(30, 0, -10);
        game.World.RunFrames(12);
        // The view is clear again but the alpha is still rising, so the material has to keep
        // blending until it is solid. Only then do the queue and the other values return.
        Assert.Equal(3000, bricks.Material.Queue);
        game.World.RunFrames(30);
        Assert.Equal((2000, 1f, false), (bricks.Material.Queue, bricks.Material.GetFloat("_srcBlend"), bricks.Material.IsKeywordOn("_ALPHA_ON")));
        Assert.Equal(1, bricks.Material.GetColor("_TintColor").A);
    }

    /// <summary>Somebody goes, or the reason does: the tint comes back either way.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Glass_that_was_in_the_way_keeps_its_own_tint(bool isHeroGone)
    {
        var (glass, pane) = Wall("glass", 9);
        // This pane blends from the start with an alpha of 0.7, so it has to come back to 0.7 and
        // not to 1.
        pane.Material!.Set("_srcBlend", 5);
        pane.Material.Set("_TintColor", new Color(1, 1, 1, 0.7f));
        var tag = glass.Add<OcclusionCheckTag>();
        var hero = new Node("hero").Add<OcclusionCheckCast>();
        hero.monitor = new Node("eye").Transform;
        hero.monitor.Position = new(0, 0, -10);
        // The second round would fail if the first had remembered the faded 0.2 as the pane's own
        // tint.
        for (var i = 0; i < 2; i++)
        {
            game.World.RunFrames(30);
            Assert.Equal(0.2f, pane.Material!.GetColor("_TintColor").A, 0.001f);
            // Either end of the pair may go: the one who looks for walls or the tag on the wall.
            Component switched = isHeroGone ? hero : tag;
            switched.Enabled = false;
            game.World.RunFrames(10);
            Assert.Equal(0.7f, pane.Material.GetColor("_TintColor").A);
            switched.Enabled = true;
        }
    }

    [Fact]
    public void What_hides_from_the_camera_gets_its_own_layer_back()
    {
        GraphicsManager.CreateInstance(null);
        game.World.RunFrames();
        var volume = new Node("volume") { Layer = 3 };
        volume.Add<HitBox>().Size = new(2);
        // Two different layers show that each thing gets its own back and not a common one.
        Node[] things = [new("lamp") { Layer = 5 }, new("roof") { Layer = 8 }];
        var hider = volume.Add<CameraEnterHideTarget>();
        hider.Colliders = [new() { Collider = volume.Get<HitBox>(), Hides = things }];
        // The hidden things are let go either when the camera leaves the box or when the component
        // is switched off with the camera still inside.
        foreach (var leaves in new Action[] { () => GraphicsManager.Instance.MainCamera.Transform.Position = new(9, 0, 0), () => hider.Enabled = false })
        {
            GraphicsManager.Instance.MainCamera.Transform.Position = default;
            game.World.RunFrames(2);
            Assert.All(things, static thing => Assert.Equal(Layers.Number("Hide"), thing.Layer));
            leaves();
            game.World.RunFrames(2);
            Assert.Equal([5, 8], things.Select(static thing => thing.Layer));
        }
    }

    /// <summary>The second box begins in the middle of the first one.</summary>
    [Fact]
    public void What_two_boxes_hide_comes_back_when_the_last_lets_go()
    {
        GraphicsManager.CreateInstance(null);
        game.World.RunFrames();
        var roof = new Node("roof") { Layer = 8 };
        foreach (var x in (float[])[0, 2])
        {
            var volume = new Node("volume").Add<HitBox>();
            (volume.Transform.Position, volume.Size) = (new(x, 0, 0), new(4));
            volume.Node.Add<CameraEnterHideTarget>().Colliders = [new() { Collider = volume, Hides = [roof] }];
        }
        var (seen, hidden) = (8, Layers.Number("Hide"));
        // The boxes reach from -2 to 2 and from 0 to 4, so the camera is in the first, in both, in
        // the second and then in neither. At 3 the first has let go while the second still holds.
        // If the second had noted the hidden layer as the roof's own, the roof would stay hidden
        // at 9.
        foreach (var (x, layer) in new[] { (-1, hidden), (1, hidden), (3, hidden), (9, seen) })
        {
            GraphicsManager.Instance.MainCamera.Transform.Position = new(x, 0, 0);
            game.World.RunFrames(4);
            Assert.Equal(layer, roof.Layer);
        }
    }

    [Fact]
    public void Whoever_walks_from_shade_to_shade_stays_dark()
    {
        var body = new Node("hero").Add<MeshRenderer>();
        body.Material = new(Shader.Find("UI/Default")!);
        body.Node.Add<WorldItemControl>();
        var shape = body.Node.Add<HitBox>();
        var (first, second) = (new Node("oak").Add<SceneShadowColliderTriger>(), new Node("elm").Add<SceneShadowColliderTriger>());
        first.Inside(shape);
        second.Inside(shape);
        // The hero enters the second shade before leaving the first, so leaving must not end the
        // darkness while another shade still holds him.
        first.Left(shape);
        Assert.Equal(0.5f, Seen());
        second.Left(shape);
        Assert.Equal(0, Seen());

        float Seen()
        {
            var values = new ShaderValues();
            body.GetValues(values);
            return values.GetFloat("_ShadowArea");
        }
    }

    [Fact]
    public void Things_on_one_material_fade_together()
    {
        var bricks = new Material(Shader.Find("UI/Default")!);
        bricks.Set("_TintColor", Color.White);
        var walls = Enumerable.Range(0, 2).Select(_ =>
        {
            var wall = new Node("wall").Add<MeshRenderer>();
            // Both walls share the same material object, so two fades work on a single alpha.
            wall.Material = bricks;
            var fade = wall.Node.Add<AlphaFadeBehaviour>();
            fade.Initialize(0.5f, 0.2f);
            return fade;
        }).ToArray();
        // In leads toward the see-through 0.2 and Out back to 1.
        walls[0].Fade(AlphaFadeBehaviour.FadeType.In);
        var last = 1f;
        for (var frame = 0; frame < 70; frame++)
        {
            // After the swap, walls[0] is the wall that has not faded yet.
            if (frame == 1) (walls[1], walls[0]) = (walls[0], walls[1]);
            if (frame == 30)
            {
                // One fade takes over in the same frame as the other lets go, and the shared alpha
                // must stay at 0.2 throughout.
                walls[0].Fade(AlphaFadeBehaviour.FadeType.In);
                walls[1].Fade(AlphaFadeBehaviour.FadeType.Out);
            }
            // Nobody holds the material any longer, so it has to be fully solid by the last frame.
            if (frame == 40) walls[0].Fade(AlphaFadeBehaviour.FadeType.Out);
            game.World.RunFrames();
            var shown = bricks.GetColor("_TintColor").A;
            // The bound on each frame's change catches a jump that the end values alone would not
            // show.
            Assert.InRange(Math.Abs(shown - last), 0, 0.06f);
            if (frame is > 20 and < 40) Assert.Equal(0.2f, shown, 0.001f);
            last = shown;
        }
        Assert.Equal(1, last);
    }

    [Fact]
    public void Whoever_stands_in_the_shade_is_darker_until_he_leaves_or_the_shade_does()
    {
        var body = new Node("hero").Add<MeshRenderer>();
        body.Material = new(Shader.Find("UI/Default")!);
        body.Node.Add<WorldItemControl>();
        body.Node.Add<HitBox>();
        body.Node.Add<MovingBody>();
        var tree = new Node("tree");
        var shade = tree.Add<SceneShadowColliderTriger>();
        shade.CloseRealShadow = true;
        tree.Add<HitBox>().IsTrigger = true;
        // The ground also lies in the shade's box but has no WorldItemControl, so the shade must
        // cope with shapes that are no figures.
        new Node("ground").Add<HitBox>().Size = new(9);
        for (var i = 0; i < 2; i++)
        {
            game.World.RunFrames(4);
            Assert.Equal((0.5f, false), Seen());
            // No frame runs before the next check, so switching off has to undo the darkness and
            // the missing shadow at once.
            shade.Enabled = false;
            Assert.Equal((0f, true), Seen());
            // The hero has not moved, so the shade has to find him again although he never left
            // the box.
            shade.Enabled = true;
        }
        game.World.RunFrames(4);
        // The third way out is walking away, which is noticed only after some frames.
        body.Transform.Position = new(20, 0, 0);
        game.World.RunFrames(4);
        Assert.Equal((0f, true), Seen());

        (float, bool) Seen()
        {
            var values = new ShaderValues();
            body.GetValues(values);
            return (values.GetFloat("_ShadowArea"), body.CastsShadows);
        }
    }

    private static (Node, MeshRenderer) Wall(string name, int layer)
    {
        var wall = new Node(name) { Layer = layer };
        wall.Transform.Position = new(0, 0, -5);
        wall.Add<HitBox>().Size = new(2, 2, 1);
        var bricks = new Node("bricks", wall.Transform).Add<MeshRenderer>();
        bricks.Material = new(Shader.Find("UI/Default")!);
        return (wall, bricks);
    }

    [Theory]
    [InlineData(CVertexMorpher.Type.Point)]
    [InlineData(CVertexMorpher.Type.UV)]
    public void A_mesh_bends_toward_several_others_at_once(CVertexMorpher.Type type)
    {
        var node = new Node("tulip") { Active = false };
        var shown = node.Add<MeshRenderer>();
        var morpher = node.Add<CVertexMorpher>();
        (morpher.m_type, morpher.m_BaseShape, morpher.m_iBlendShapesCount) = (type, Shape(Vector3.Zero, false), 2);
        // the order of the corners counts only where the corners are matched by number
        morpher.m_BlendShapeMesh01.m_Mesh = Shape(new(10, 0, 0), type == CVertexMorpher.Type.UV);
        // The second target keeps the plain order in both cases, so only the first one tests the
        // matching.
        morpher.m_BlendShapeMesh02.m_Mesh = Shape(new(0, 10, 0), false);
        (morpher.m_BlendShapeFactor01, morpher.m_BlendShapeFactor02) = (0.5f, 1);
        node.Active = true;
        game.World.RunFrames(4);
        // Each corner moves by the weighted sum of its offsets: 0.5 * 10 along x and 1 * 10 along
        // y, so corner 1 goes from (1, 0, 0) to (6, 10, 0). Matching the reversed target by number
        // would pair corner 0 with x = 12 and put it at 6 instead of 5.
        Assert.Equal([new(5, 10, 0), new(6, 10, 0), new(7, 10, 0)], shown.Mesh!.Positions);
        // A factor of zero takes that share away again, so offsets must not pile up from frame to
        // frame.
        morpher.m_BlendShapeFactor02 = 0;
        game.World.RunFrames();
        Assert.Equal(new(5, 0, 0), shown.Mesh.Positions[0]);
        // A new base drops the old targets: the count falls to 0 and the mesh shows the plain base
        // at z = 3.
        morpher.m_BaseShape = Shape(new(0, 0, 3), false);
        game.World.RunFrames(2);
        Assert.Equal((0, 3f), (morpher.m_iBlendShapesCount, shown.Mesh.Positions[0].Z));

        static Mesh Shape(Vector3 at, bool isReversed)
        {
            int[] order = isReversed ? [2, 1, 0] : [0, 1, 2];
            var mesh = new Mesh { Positions = [.. order.Select(i => at + new Vector3(i, 0, 0))] };
            mesh.Normals = [Vector3.UnitY, Vector3.UnitY, Vector3.UnitY];
            // The second UV set is reordered along with the positions, so each corner keeps its
            // own value and can be found by it.
            mesh.Uv2 = [.. order.Select(i => new Vector2(i * 0.1f, 0))];
            mesh.SetIndices([0, 1, 2]);
            return mesh;
        }
    }
}
