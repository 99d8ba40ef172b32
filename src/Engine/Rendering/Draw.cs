/*
 * Copies a texture over a render target at once, and gathers instanced copies and lines that wait
 * for the cameras. The waiting draws sit in static lists: AddFrameDraws puts them into the list of
 * one camera after another, and EndFrame empties them, so it has to come after the last camera of
 * the frame. Copies skip these lists and go straight through PassWriter, in a pass of their own.
 */
using System.Runtime.InteropServices;

namespace Engine.Rendering;

/// <summary>Drawing from code, without a renderer.</summary>
public static class Draw
{
    private const float LineWidth = 0.01f;

    private static readonly ShaderProperty MainTexture = "_MainTex";
    private static readonly List<(Mesh Mesh, int SubMesh, Material Material, InstanceBatch Batch, bool Casts, bool Receives, int Layer)> Instances = [];
    /// <summary>
    /// Batches of past frames, kept with their device buffers; a new one is made only when none is
    /// left here.
    /// </summary>
    private static readonly Stack<InstanceBatch> Spare = new();
    private static readonly ShaderValues Unshadowed = MakeUnshadowed(), CopyValues = new();
    private static readonly List<Vertex> LineVertices = [];
    private static readonly List<int> LineIndices = [];
    private static readonly Mesh LineMesh = new("Lines"), FullScreen = MakeFullScreen();
    private static Material? copyMaterial, lineMaterial;

    /// <summary>While a mirrored camera draws.</summary>
    public static bool InvertCulling
    {
        get => PassWriter.InvertCulling;
        set => PassWriter.InvertCulling = value;
    }

    /// <summary>Over the whole destination, now. The material finds the source as "_MainTex"; the destination stays active.</summary>
    public static void Copy(Texture source, RenderTarget? destination, Material? material = null, int pass = 0)
    {
        var target = destination != null ? destination : RenderPipeline.Picture;
        // Takes the destination as given, so null stays null here while the drawing goes to the
        // picture.
        RenderTarget.Active = destination;
        if (source == null) source = RenderPipeline.Picture;
        if (ReferenceEquals(source, target))
        {
            GameConsole.Error($"Texture {source.Name}: cannot be copied onto itself", source);
            return;
        }
        CopyNow(source, target, material != null ? material.Name : "Copy", material, pass);
    }

    /// <summary>In this frame, for all cameras. Up to 1023 copies; matrices and values are taken over at the call.</summary>
    public static void Instanced(Mesh mesh, int subMesh, Material material, ReadOnlySpan<Matrix4x4> worlds, ShaderValues? values = null,
        bool castShadows = true, bool receiveShadows = true, int layer = 0)
    {
        var batch = Spare.Count > 0 ? Spare.Pop() : new InstanceBatch();
        if (batch.Write(mesh, material, worlds, values)) Instances.Add((mesh, subMesh, material, batch, castShadows, receiveShadows, layer));
        else Spare.Push(batch);
    }

    /// <summary>In this frame, for the main camera; while developing.</summary>
    public static void Line(Vector3 from, Vector3 to, Color color)
    {
        var eye = Camera.Main is { } main && main != null ? main.Transform.Position : Vector3.Zero;
        // Perpendicular to the line and to the look from its start to the eye, so the flat strip
        // faces the main camera. It is zero when the line has no length or points at the eye, and
        // then nothing is added.
        var side = Vector3.Cross(to - from, eye - from);
        if (side.LengthSquared() < 1e-12f) return;
        // The width grows with the distance, which keeps it about equal on screen: at 10 units it
        // is 10 * 0.01 * 0.2 = 0.02 to each side.
        side = Vector3.Normalize(side) * (eye - from).Length() * LineWidth * 0.2f;
        var first = LineVertices.Count;
        foreach (var corner in (ReadOnlySpan<Vector3>)[from - side, from + side, to + side, to - side])
            LineVertices.Add(new Vertex { Position = corner, Color = color });
        // Two triangles for each strip; the second line starts at vertex 4 and adds 4, 5, 6, 6, 7,
        // 4.
        LineIndices.AddRange([first, first + 1, first + 2, first + 2, first + 3, first]);
    }

    internal static void CopyNow(Texture source, RenderTarget target, string name, Material? material = null, int pass = 0)
    {
        if (material == null) material = copyMaterial == null ? copyMaterial = new Material(Shader.Find("Hidden/Copy")!) : copyMaterial;
        var read = source.Handle;
        // Tested before Begin, so that without a device texture the pass that is open now goes on.
        if (!read.Exists) return;
        CopyValues.Set(MainTexture, source);
        var invert = PassWriter.InvertCulling;
        // The triangle has one fixed winding, so a mirrored camera must not turn it over; the old
        // setting comes back below.
        PassWriter.InvertCulling = false;
        PassWriter.Begin(name, target, useDepth: false);
        PassWriter.Draw(new DrawItem { Mesh = FullScreen, Material = material, World = Matrix4x4.Identity, Options = new DrawOptions { Values = CopyValues } }, PassChoice.Of(pass));
        PassWriter.End();
        PassWriter.InvertCulling = invert;
        // The shared values would otherwise keep holding the source after the copy.
        CopyValues.Set(MainTexture, (Texture?)null);
    }

    internal static void AddFrameDraws(Camera camera, DrawList list)
    {
        foreach ((var mesh, var subMesh, var material, var batch, var casts, var receives, var layer) in Instances)
        {
            if ((camera.CullingMask & 1 << layer) == 0) continue;
            // The matrices are in the batch and the draw itself has the identity, so the distance
            // is given as 0 instead of measured from the world origin.
            var options = new DrawOptions { NoShadow = !casts, EngineValues = receives ? null : Unshadowed, Distance = 0 };
            batch.Prepare(ref options);
            list.Add(mesh, subMesh, material, Matrix4x4.Identity, options);
        }
        // The strips were turned toward the main camera and would not face another.
        if (LineVertices.Count == 0 || camera != Camera.Main) return;
        if (lineMaterial == null) lineMaterial = new Material(Shader.Find("Hidden/Line")!);
        LineMesh.Write(CollectionsMarshal.AsSpan(LineVertices), CollectionsMarshal.AsSpan(LineIndices));
        list.Add(LineMesh, 0, lineMaterial, Matrix4x4.Identity, new DrawOptions { SortingOrder = short.MaxValue, NoShadow = true });
    }

    internal static void EndFrame()
    {
        foreach (var entry in Instances) Spare.Push(entry.Batch);
        Instances.Clear();
        LineVertices.Clear();
        LineIndices.Clear();
    }

    internal static void Reset()
    {
        EndFrame();
        (copyMaterial, lineMaterial) = (null, null);
        InvertCulling = false;
    }

    private static ShaderValues MakeUnshadowed()
    {
        var values = new ShaderValues();
        values.Set(ShaderLibrary.ReceiveShadows, 0);
        return values;
    }

    /// <summary>One triangle that covers the screen; its corners are clip space.</summary>
    private static Mesh MakeFullScreen()
    {
        // The corners reach to 3 so that the screen, -1 to 1, lies inside; at x = 1, halfway along
        // the edge, the coordinate is 1.
        var mesh = new Mesh("FullScreen") { Positions = [new(-1, -1, 0), new(-1, 3, 0), new(3, -1, 0)], Uv0 = [new(0, 0), new(0, 2), new(2, 0)] };
        mesh.SetIndices([0, 1, 2]);
        return mesh;
    }
}
