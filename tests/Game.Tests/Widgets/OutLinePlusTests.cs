using Game.Widgets.Texts;

namespace Game.Tests.Widgets;

public sealed class OutLinePlusTests : IDisposable
{
    private readonly GameWorld game = new();

    public void Dispose() => game.Dispose();

    /// <param name="isTurned">The glyph lies on its side in the texture.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Every_glyph_grows_around_its_middle_and_knows_its_place_in_the_texture(bool isTurned)
    {
        var node = new Node("title");
        node.Add<Label>();
        var effect = node.Add<OutLinePlus>();
        var mesh = new UiMesh();
        Vector3[] corners = [new(0, 10, 0), new(10, 10, 0), new(10, 0, 0), new(0, 0, 0)];
        Vector2[] texture = isTurned ? [new(0.2f, 0.4f), new(0.2f, 0.8f), new(0.6f, 0.8f), new(0.6f, 0.4f)] : [new(0.2f, 0.8f), new(0.6f, 0.8f), new(0.6f, 0.4f), new(0.2f, 0.4f)];
        mesh.AddQuad([.. corners.Select((corner, i) => new Vertex { Position = corner, Uv0 = texture[i] })]);
        mesh.Add(new() { Position = new(7, 7, 7) });
        effect.ModifyMesh(mesh);

        Assert.Equal([new(-2.5f, 12.5f, 0), new(12.5f, 12.5f, 0), new(12.5f, -2.5f, 0), new(-2.5f, -2.5f, 0), new(7, 7, 7)], Enumerable.Range(0, 5).Select(i => mesh[i].Position));
        for (var i = 0; i < 4; i++)
        {
            Assert.True(Vector2.Distance(texture[i] - new Vector2(0.4f, 0.6f), (mesh[i].Uv0 - new Vector2(0.4f, 0.6f)) / 1.5f) < 0.0001f);
            var place = mesh[i].Tangent;
            Assert.Equal((0.2f, 0.4f, 0.6f, 0.8f), (Math.Min(place.X, place.Z), Math.Min(place.Y, place.W), Math.Max(place.X, place.Z), Math.Max(place.Y, place.W)));
        }
    }
}
