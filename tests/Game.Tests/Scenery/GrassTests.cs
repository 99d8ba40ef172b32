/*
 * Covers the grass: the grid of cells and its limits, the choice of cells in view, the drawing in
 * batches, the planting brush and the walkers that bend the blades. The grid tests drive
 * CSpaceManager and CCameraViewer directly, while the drawing test reads the instance counts from
 * the recording device after a frame. The last two tests work through CGrassRenderer, which needs
 * the grid or running frames behind it.
 */
using Game.Scenery.Grass;

namespace Game.Tests.Scenery;

public sealed class GrassTests : IDisposable
{
    private readonly GameWorld game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_cells_in_view_are_those_whose_middle_lies_before_the_camera()
    {
        var space = new CSpaceManager();
        space.Initialize(102, 60, 5);
        // Only whole cells count: 102 / 5 gives 20 and the remaining 2 units are dropped, while 60
        // / 5 gives exactly 12.
        Assert.Equal((20, 12), (space.num_grid_x, space.num_grid_y));
        var viewer = new CCameraViewer();
        var offset = new Vector3(-30, 2, 10);
        viewer.Update(space, 40, offset);
        // Without a bound camera nothing is in view, and the update must get by without one.
        Assert.Empty(viewer.visible_nodes);

        viewer.bind_camera = new Node("eye").Add<Camera>();
        foreach (var (place, turn) in ((Vector3, float)[])[(new(0, 0, 0), 0), (new(20, 5, 40), 130), (new(-60, 0, 20), 80), (new(500, 0, 0), 0)])
        {
            viewer.bind_camera.Transform.Position = place;
            viewer.bind_camera.Transform.Euler = new(0, turn, 0);
            viewer.Update(space, 40, offset);
            var (seen, eye) = (viewer.view_range_2d, new Vector2(place.X, place.Z));
            foreach (var cell in space.nodes)
            {
                // Cells are numbered row by row with 20 to a row, so index 45 is column 5 of row
                // 2.
                space.ConvertGridPosToWorldPos(cell.index % 20, cell.index / 20, out var x, out var z);
                var middle = new Vector2(x + offset.X, z + offset.Z);
                var isSeen = CCameraViewer.CheckPtInTri(middle.X, middle.Y, seen.m_Pos0, seen.m_Pos1, seen.m_Pos2);
                // the far corners of the wedge are farther away than anything is drawn
                if (!isSeen || Vector2.Distance(middle, eye) < 40) Assert.Equal(isSeen, viewer.visible_nodes.Contains(cell));
            }
        }
    }

    /// <summary>Scripts may name any size, and how far one sees.</summary>
    [Theory]
    [InlineData(9000, 9000, 5, 1800 * 1800, 0)]
    [InlineData(1e20f, 1e20f, 5, 0, 1)]
    [InlineData(-1e20f, -1e20f, 5, 0, 1)]
    [InlineData(1e20f, -1e20f, 5, 0, 0)]
    [InlineData(-50, -50, 5, 0, 0)]
    [InlineData(327680, 327680, 5, 0, 1)]
    [InlineData(100, 100, 0, 0, 1)]
    public void Endless_ground_has_no_cells(float width, float length, float cell, int cells, int errors)
    {
        var space = new CSpaceManager();
        space.Initialize(width, length, cell);
        // 9000 / 5 gives 1800 cells a side. 327680 / 5 gives 65536 a side, whose square is 2^32
        // and wraps to 0 in an int, so this size has to be refused with an error. A single
        // negative side or two small ones give an empty grid without an error.
        Assert.Equal((cells, errors), (space.nodes.Count, game.World.TakeErrors().Length));

        var viewer = new CCameraViewer { bind_camera = new Node("eye").Add<Camera>() };
        viewer.Update(space, 1e9f, default);
        Assert.Equal(cells > 0, viewer.visible_nodes.Count > 0);
        // Both indexes lie beyond the largest grid made here, whose last index is 1799 either way.
        Assert.Null(space.GetNode(65535, 65535));
    }

    [Fact]
    public void All_grounds_together_have_only_so_many_cells()
    {
        CSpaceManager first = new(), second = new();
        int Make(CSpaceManager space)
        {
            space.Initialize(9000, 9000, 5);
            return space.nodes.Count;
        }
        // The calls run from left to right. The first space is made twice and must not be charged
        // twice, and the second gets nothing while the first holds its cells.
        Assert.Equal((1800 * 1800, 1800 * 1800, 0), (Make(first), Make(first), Make(second)));
        Assert.Single(game.World.TakeErrors());
        // Destroying gives the cells back, so the same request now succeeds.
        first.Destroy();
        Assert.Equal(1800 * 1800, Make(second));
    }

    [Theory]
    [InlineData(2500, 1023, "1023 1023 454")]
    [InlineData(2046, 5000, "1023 1023")]
    [InlineData(5, 2, "2 2 1")]
    public void A_full_batch_is_drawn_at_once(int copies, int size, string batches)
    {
        var blade = CGrassMeshGenerater.GenerateType0(1, 0.1f);
        blade.Name = "blade";
        new Node("eye").Add<Camera>().Transform.Position = new(0, 0, -5);
        var renderer = new CGrassInstanceRenderer();
        // The refused size of 0 must leave the earlier size in force, which the batch counts below
        // show.
        Assert.True(renderer.Initialize() && renderer.SetBufferSize(size) && !renderer.SetBufferSize(0));
        (renderer.mesh, renderer.material) = (blade, new(Shader.Find("UI/Default")!));
        for (var i = 0; i < copies; i++) renderer.SendInstanceData(new SNodeData(Matrix4x4.Identity, Color.White), 0, 0, 0);
        // The second call must not draw the copies again, as the batches add up to the number of
        // copies just once.
        Assert.True(renderer.Flash() && renderer.Flash());
        game.World.RunFrames();
        var drawn = ((RecordingDevice)RenderPipeline.Device).Passes.SelectMany(pass => pass.Draws).Where(draw => draw.Mesh == "blade").Select(draw => draw.Instances);
        // No batch exceeds 1023 even when 5000 is asked for, so 2500 copies give 1023 + 1023 +
        // 454. Sorting makes the order of drawing irrelevant.
        Assert.Equal(batches, string.Join(' ', drawn.OrderDescending()));
    }

    [Fact]
    public void The_brush_keeps_blades_apart_and_thins_them_out()
    {
        var grass = new Node("grass").Add<CGrassRenderer>();
        grass.Transform.Position = new(10, 1, 10);
        grass.spacing = 0.5f;
        // The tries are 0.25 apart, and a blade exactly 0.5 from the last one is still refused, so
        // every third is kept. The height rises by 1 each time and must not count as distance.
        // Positions are kept relative to the node at x = 10, so 11.75 becomes 1.75.
        for (var i = 0; i < 10; i++) grass.AddGrass(new(11 + i * 0.25f, 1 + i, 12), 0, 1);
        Assert.Equal([1, 1.75f, 2.5f, 3.25f], grass.m_listObjctInfos.Select(blade => blade.pos.X));

        (grass.brush_radius, grass.density) = (1.6f, 2);
        // All four blades lie within 1.6 of the brush on the ground plane, the farthest 1.25 away,
        // and a density of 2 leaves two of them.
        grass.DelGrass(new Vector3(12, 0, 12));
        Assert.Equal(2, grass.m_listObjctInfos.Count);
        // The cells hold the blades as well, so both lists have to shrink together.
        Assert.Equal(2, grass.space_manager!.nodes.Sum(cell => cell.m_listObjects.Count));
        grass.density = 0;
        grass.DelGrass(new Vector3(12, 0, 12));
        Assert.Equal(2, grass.m_listObjctInfos.Count);
    }

    [Fact]
    public void The_last_two_who_walk_through_it_bend_the_grass()
    {
        // Zeros go in first, so that the values read later can only come from the grass and its
        // walkers.
        Shader.Globals.SetArray("g_avCollisionPosition", [Vector4.Zero, Vector4.Zero]);
        game.World.RunFrames();
        var grass = new Node("grass").Add<CGrassRenderer>();
        grass.material = new(Shader.Find("UI/Default")!);
        grass.m_Mesh = CGrassMeshGenerater.GenerateType0(1, 0.1f);
        var walkers = Enumerable.Range(1, 3).Select(i =>
        {
            var walker = new Node("walker").Add<CGrassCollisionAgent>();
            walker.Transform.Position = new(i, 0, 0);
            return walker;
        }).ToArray();
        game.World.RunFrames();
        // The walkers stand at x = 1, 2 and 3, and the newest one comes first.
        Assert.Equal(new Vector4(3, 0, 0, 0), Shader.Globals.GetVector("g_avCollisionPosition"));
        foreach (var walker in walkers) walker.Enabled = false;
        game.World.RunFrames();
        // With nobody left the place is moved far away rather than to the origin, where blades
        // could stand.
        Assert.Equal(new Vector4(-10000), Shader.Globals.GetVector("g_avCollisionPosition"));
    }
}
