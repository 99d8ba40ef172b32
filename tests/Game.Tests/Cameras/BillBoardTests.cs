using Game.Cameras.Billboards;

namespace Game.Tests.Cameras;

public sealed class BillBoardTests : IDisposable
{
    private readonly CameraWorld world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void Runs_of_a_material_are_drawn_from_far_to_near()
    {
        var materials = "AB".ToDictionary(name => name, name => new Material(Shader.Find("UI/Default")!) { Name = name.ToString() });
        BillBoardBase Put(char material, float z, bool checksView = false)
        {
            var node = new Node("board") { Active = false };
            node.Transform.Position = new(0, 0, z);
            var board = node.Add<BillBoardBase>();
            (board.Material, board.UseInViewCheck) = (materials[material], checksView);
            node.Active = true;
            return board;
        }
        var (near, middle, far, hidden) = (Put('A', 2), Put('B', 3), Put('A', 4), Put('B', -5, checksView: true));
        world.RunFrames(3);
        var queue = materials['A'].Shader.Queue + 500;
        Assert.Equal($"A {queue}, B {queue - 1}, A {queue - 2}", Drawn());

        middle.Transform.Position = new(0, 0, 9);
        world.RunFrames();
        Assert.Equal($"A {queue}, B {queue - 1}", Drawn());

        for (var i = 0; i < 9; i++) Put('A', 5);
        hidden.Transform.Position = new(0, 0, 1);
        near.Enabled = middle.Enabled = false;
        world.RunFrames(2);
        Assert.Equal($"B {queue}, A {queue - 1}", Drawn());
        Assert.Equal(far.Transform.Position.Z, Scene.All<MeshRenderer>()[1].Mesh!.Positions.Where(corner => corner != Vector3.Zero).Min(corner => corner.Z));
        Assert.Equal(10 * 4, Scene.All<MeshRenderer>()[1].Mesh!.Positions.Count(corner => corner != Vector3.Zero));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_billboard_follows_its_material(int mode)
    {
        StoredText.ReadFields(BillBoardManager.CreateInstance(null), $$"""{"_combineMode":{{mode}}}""");
        var materials = "ABC".Select(name => new Material(Shader.Find("UI/Default")!) { Name = name.ToString() }).ToArray();
        var boards = materials[..2].Select(material =>
        {
            var node = new Node("board") { Active = false };
            node.Transform.Position = new(0, 0, 5);
            var board = node.Add<BillBoardBase>();
            board.Material = material;
            node.Active = true;
            return board;
        }).ToArray();
        world.RunFrames(3);
        Assert.Equal("AB", Names());
        boards[0].Material = materials[2];
        world.RunFrames();
        Assert.Equal("BC", Names());
        boards[0].Material = null;
        world.RunFrames(2);
        Assert.Equal("B", Names());
        boards[0].Material = materials[0];
        world.RunFrames(2);
        Assert.Equal("AB", Names());
        materials[0].DestroyNow();
        boards[1].Transform.Position = new(0, 0, 6);
        world.RunFrames(2);
        Assert.Empty(world.World.TakeErrors());

        static string Names() => string.Concat(Scene.All<MeshRenderer>().Select(run => run.Material!.Name[0]).Order());
    }

    private static string Drawn() => string.Join(", ", Scene.All<MeshRenderer>().Select(run => $"{run.Material!.Name[0]} {run.Material.Queue}"));
}
