using System.Runtime.InteropServices;

namespace Engine.UI.Graphics;

internal enum RendererChange : byte { None, Look, Shape }

/// <summary>Draws one mesh of a canvas. Works with a graphic or alone.</summary>
public sealed class UiRenderer : Component, IHierarchyListener
{
    /// <summary>In all renderers together. Each text, each tile and each effect alone may be harmless.</summary>
    private const int MostCorners = 1 << 21;

    /// <summary>What a growing mesh may keep for later.</summary>
    private const int LargestSpare = 1 << 15;

    private static readonly LimitNote full = new($"The interface has more than {MostCorners} corners, and something is not drawn");

    private static int allCorners;

    private Vertex[] vertices = [];
    private int[] indices = [];
    private int indexCount;
    private bool isClear;
    private Vector3 low, high;
    private Material? material;

    private Canvas? owner;
    private RendererChange pending = RendererChange.Shape;
    private int followed;
    private int placedVersion;
    private Transform? placedRoot;
    private Matrix4x4 toRoot;
    private Rect? cutArea;
    private Color shade = Color.White;

    public int MaterialCount => material == null ? 0 : 1;

    /// <summary>Multiplies the colours of the mesh; costs no rebuild.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>Wholly outside a rectangle that cuts: neither drawn nor hit.</summary>
    public bool Culled { get; private set; }

    /// <summary>Its place in the order of the outermost canvas; -1 while it has none.</summary>
    public int Depth { get; internal set; } = -1;

    internal int VertexCount { get; private set; }
    internal ReadOnlySpan<int> Indices => indices.AsSpan(0, indexCount);
    internal Texture? Texture { get; private set; }
    internal RendererChange Change { get; private set; }

    public void SetMesh(UiMesh mesh) => Take(mesh.Vertices, mesh.Indices);

    /// <summary>Four corners for each quad.</summary>
    public void SetQuads(List<Vertex> quads)
    {
        var triangles = Lists<int>.Take();
        for (var i = 0; i + 3 < quads.Count; i += 4) triangles.AddRange([i, i + 1, i + 2, i + 2, i + 3, i]);
        Take(CollectionsMarshal.AsSpan(quads), CollectionsMarshal.AsSpan(triangles));
        Lists<int>.Return(triangles);
    }

    public void Clear() => Take([], []);

    public Material? GetMaterial(int index) => index == 0 && material != null ? material : null;

    /// <summary>The texture stands in for the material's main one.</summary>
    public void SetMaterial(Material? newMaterial, Texture? texture = null)
    {
        if (ReferenceEquals(material, newMaterial) && ReferenceEquals(Texture, texture)) return;
        (material, Texture, pending) = (newMaterial, texture, RendererChange.Shape);
    }

    internal static void Reset() => allCorners = 0;

    internal bool HasRoomFor(long corners)
    {
        if (corners - vertices.Length <= MostCorners - allCorners) return true;
        full.Tell(this);
        return false;
    }

    /// <summary>A graphic has gone. The others on the node draw here too: they show themselves again.</summary>
    internal void ClearForOthers()
    {
        Clear();
        var components = Node.Components;
        for (var i = 1; i < components.Count; i++)
        {
            if (components[i] is Graphic { IsSwitchedOn: true } other) other.SetAllDirty();
        }
    }

    internal void Join(Canvas canvas) => owner = canvas;

    internal void Leave(Canvas canvas)
    {
        if (!ReferenceEquals(owner, canvas)) return;
        owner = null;
        Depth = -1;
        (Culled, cutArea) = (false, null);
    }

    /// <summary>Finds out what is different from the last pass.</summary>
    internal RendererChange Follow(Transform root, float groupAlpha, RectMask? clip)
    {
        if (followed == Canvas.Serial) return Change;
        followed = Canvas.Serial;
        var change = pending;
        pending = RendererChange.None;

        var present = Tint with { A = Tint.A * groupAlpha };
        if (present != shade)
        {
            Raise(ref change, present.A > 0 == shade.A > 0 ? RendererChange.Look : RendererChange.Shape);
            shade = present;
        }
        var hasMoved = FollowPlace(root);
        if (hasMoved) Raise(ref change, RendererChange.Look);
        if (FollowClip(clip, change != RendererChange.None)) change = RendererChange.Shape;
        return Change = change;
    }

    internal bool IsVisible(CanvasItemKind kind) => VertexCount > 0 && !Culled && (kind != CanvasItemKind.Draw || shade.A > 0 && !isClear);

    /// <summary>In the root canvas's space and final colours.</summary>
    internal void CopyTo(Span<Vertex> target)
    {
        vertices.AsSpan(0, VertexCount).CopyTo(target);
        var isPlain = shade == Color.White;
        for (var i = 0; i < target.Length; i++)
        {
            ref var vertex = ref target[i];
            vertex.Position = Vector3.Transform(vertex.Position, toRoot);
            if (!isPlain) vertex.Color = vertex.Color * shade;
        }
    }

    protected override void OnEnable()
    {
        // a graphic that was switched off while its node was hidden could not take its mesh away
        if (Node.Get<Graphic>() is { Enabled: false }) ClearForOthers();
        Canvas.OrderChanged(Transform);
    }

    protected override void OnDisable() => PlaceChanged();

    private protected override void GiveBack()
    {
        Clear();
        allCorners -= vertices.Length;
        vertices = [];
    }

    void IHierarchyListener.ParentChanged() => PlaceChanged();

    void IHierarchyListener.ChildrenChanged() { }

    /// <summary>Also for the canvas that still lists it: what lay between the two may not have told.</summary>
    private void PlaceChanged()
    {
        owner?.OrderChanged();
        Canvas.OrderChanged(Transform);
    }

    private bool FollowPlace(Transform root)
    {
        var version = Transform.Version;
        if (version == placedVersion && ReferenceEquals(root, placedRoot)) return false;
        (placedVersion, placedRoot) = (version, root);
        var present = CanvasSpace.Of(Transform, root);
        if (present == toRoot) return false;
        toRoot = present;
        return true;
    }

    /// <summary>True when it has come into or left the area that is seen.</summary>
    private bool FollowClip(RectMask? clip, bool hasChanged)
    {
        if (clip is null)
        {
            if (!Culled) return false;
            Culled = false;
            return true;
        }
        var area = clip.Area;
        if (area == cutArea && !hasChanged) return false;
        cutArea = area;
        var bounds = Bounds.FromCorners(low, high).Transformed(toRoot);
        var isOutside = VertexCount > 0 && (bounds.Max.X <= area.X || bounds.Min.X >= area.Right || bounds.Max.Y <= area.Y || bounds.Min.Y >= area.Top);
        if (isOutside == Culled) return false;
        Culled = isOutside;
        return true;
    }

    private void Take(ReadOnlySpan<Vertex> newVertices, ReadOnlySpan<int> newIndices)
    {
        if (newVertices.Length > vertices.Length && !HasRoomFor(newVertices.Length))
        {
            newVertices = [];
            newIndices = [];
        }
        var isSameShape = newVertices.Length == VertexCount && newIndices.SequenceEqual(Indices);
        if (isSameShape && VertexCount == 0) return;
        var wasClear = isClear;
        isClear = true;
        foreach (ref readonly var vertex in newVertices) isClear &= vertex.Color.A <= 0;
        Raise(ref pending, isSameShape && isClear == wasClear ? RendererChange.Look : RendererChange.Shape);
        allCorners -= vertices.Length;
        Store(newVertices, ref vertices);
        allCorners += vertices.Length;
        if (!isSameShape) Store(newIndices, ref indices);
        (VertexCount, indexCount) = (newVertices.Length, newIndices.Length);
        (low, high) = (new(float.MaxValue), new(float.MinValue));
        foreach (ref readonly var vertex in newVertices) (low, high) = (Vector3.Min(low, vertex.Position), Vector3.Max(high, vertex.Position));
    }

    private static void Store<T>(ReadOnlySpan<T> source, ref T[] target)
    {
        if (target.Length < source.Length) target = new T[source.Length <= 4 ? 4 : Math.Min((int)BitOperations.RoundUpToPowerOf2((uint)source.Length), source.Length + LargestSpare)];
        source.CopyTo(target);
    }

    private static void Raise(ref RendererChange change, RendererChange to)
    {
        if (to > change) change = to;
    }
}
