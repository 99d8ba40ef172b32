/*
 * Checks the rules a mesh keeps between its channels and indices, how its parts are paired with a
 * renderer's materials, and that mesh and texture files read back what was written. Refused values
 * show in the world's error list, and drawing shows in the index counts of the last pass on its
 * device.
 */
using Engine.Tests.Rendering;

namespace Engine.Tests.Graphics;

public sealed class MeshTests : IDisposable
{
    private readonly DrawnWorld world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void Channels_are_copies_and_have_to_fit()
    {
        var mesh = DrawnWorld.NewMesh("Leaf");
        var read = mesh.Positions;
        read[0] = new Vector3(99, 0, 0);
        Assert.Equal(new Vector3(-1, -1, 0), mesh.Positions[0]);
        Assert.Equal(1, mesh.Bounds.Max.X);

        // The mesh has three vertices, so two coordinates do not fit and index 3 is out of range.
        // Each logs an error and leaves the old value in place.
        mesh.Uv0 = new Vector2[2];
        mesh.SetIndices([0, 1, 3]);
        Assert.Equal(2, world.TakeErrors().Length);
        Assert.Empty(mesh.Uv0);
        Assert.Equal([0, 1, 2], mesh.GetIndices());

        mesh.Normals = new Vector3[3];
        // A new vertex count drops the channels and indices that were made for the old one.
        mesh.Positions = new Vector3[4];
        Assert.Empty(mesh.Normals);
        Assert.Empty(mesh.GetIndices());
    }

    [Fact]
    public void Parts_quads_and_material_slots_draw_what_belongs_to_them()
    {
        var mesh = new Mesh("Box") { Positions = new Vector3[4], SubMeshCount = 2 };
        mesh.SetIndices([0, 1, 2, 3], 0, Topology.Quads);
        mesh.SetIndices([0, 1, 2], 1);
        var paint = DrawnWorld.NewMaterial();
        var renderer = DrawnWorld.Show("Box", paint);
        renderer.Mesh = mesh;
        // Returns the index count of each draw. The quad part becomes two triangles and counts 6,
        // the other part 3.
        int[] Indices(params Material?[] materials)
        {
            renderer.Materials = materials;
            world.RunFrames();
            return [.. world.Device.Passes[^1].Draws.Select(draw => draw.Indices)];
        }
        Assert.Equal([6, 3], Indices(paint, paint));
        // An empty slot skips its part, here the quad. A material beyond the last part draws that
        // part again, which gives the second 3.
        Assert.Equal([3, 3], Indices(null, paint, paint));
        Assert.Equal([6], Indices(paint));
    }

    [Fact]
    public void Stored_forms_come_back_as_they_went()
    {
        var mesh = new Mesh("Fox")
        {
            Positions = [new(1, 2, 3), new(4, 5, 6), new(7, 8, 9), new(0, 0, 1)], Colors = [Color.White, Color.Black, Color.White, Color.Black],
            Weights = [new(1, 0, 0, 0, Vector4.UnitX), default, default, default], BindPoses = [Matrix4x4.Identity, Matrix4x4.CreateScale(2)],
        };
        mesh.SetIndices([0, 1, 2, 3], 0, Topology.Quads);
        var file = MeshFile.Write(mesh);
        var read = MeshFile.Read(file);
        Assert.Equal(mesh.Positions, read.Positions);
        Assert.Equal(mesh.Colors, read.Colors);
        Assert.Equal(mesh.Weights, read.Weights);
        Assert.Equal(mesh.BindPoses, read.BindPoses);
        // Quads are read back as triangles: 0 1 2 and 2 3 0.
        Assert.Equal([0, 1, 2, 2, 3, 0], read.GetIndices());
        Assert.Empty(read.Normals);
        // A file cut short at any of these lengths must be refused with this one exception, not
        // with an index error or a half-filled mesh.
        for (var length = 0; length < file.Length; length += 7) Assert.Throws<InvalidDataException>(() => MeshFile.Read(file.AsSpan(0, length)));

        TextureFile texture = new(new byte[] { 1, 2, 3 }) { Format = TextureFormat.Alpha8, Readable = true, Wrap = TextureWrap.Clamp };
        var back = TextureFile.Read(texture.Write());
        Assert.Equal((texture.Format, texture.Readable, texture.Mips, texture.Wrap), (back.Format, back.Readable, back.Mips, back.Wrap));
        Assert.Equal([1, 2, 3], back.Picture.ToArray());
    }
}
