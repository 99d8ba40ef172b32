namespace Engine.Rendering;

/// <summary>Shows something at its node's place, with a material for each part.</summary>
public abstract class Renderer : Component, IDrawable
{
    private static readonly ShaderProperty LightmapName = ShaderLibrary.LightmapColor, LightmapAreaName = ShaderLibrary.LightmapArea;

    private Material?[] materials = [];
    private Material?[] own = [];
    private ShaderValues? values;
    private ShaderValues?[] slotValues = [];
    private ShaderValues? engineValues;
    private Bounds bounds;
    private (int Version, Bounds Local) boundsOf = (-1, default);

    /// <summary>What it draws with, shared with others.</summary>
    public Material? Material
    {
        get => materials.Length > 0 && materials[0] != null ? materials[0] : null;
        set
        {
            if (materials.Length == 0) materials = [value];
            else materials[0] = value;
        }
    }

    /// <summary>Material i draws part i, surplus ones draw the last part again, an empty slot draws nothing.</summary>
    [Stored]
    public Material?[] Materials
    {
        get => [.. materials];
        set => materials = value == null ? [] : [.. value];
    }

    /// <summary>A private copy, made on the first request; from then on <see cref="Material"/> is that copy.</summary>
    public Material? OwnMaterial => materials.Length == 0 ? null : Own(0);

    public Material?[] OwnMaterials
    {
        get
        {
            for (var i = 0; i < materials.Length; i++) Own(i);
            return Materials;
        }
    }

    public int MaterialCount => materials.Length;

    /// <summary>In the world.</summary>
    public Bounds Bounds
    {
        get
        {
            var local = LocalBounds;
            if (BoundsSpace is not { } space) return local;
            var version = space.Version;
            if (boundsOf.Version == version && boundsOf.Local == local) return bounds;
            boundsOf = (version, local);
            return bounds = local.Transformed(space.LocalToWorld);
        }
    }

    [Stored] public int SortingLayer { get; set; }
    [Stored] public int SortingOrder { get; set; }
    [Stored] public bool CastsShadows { get; set; } = true;
    [Stored] public int LightmapIndex { get; set; } = -1;
    [Stored] public Vector4 LightmapScaleOffset { get; set; } = new(1, 1, 0, 0);

    int IDrawable.Layer => Node.Layer;

    /// <summary>Seen by any camera in the last frame.</summary>
    internal bool IsVisible { get; set; }
    internal int SeenInFrame { get; set; }

    internal abstract Mesh? DrawnMesh { get; }

    /// <summary>Whose space <see cref="LocalBounds"/> is in; null: the world's.</summary>
    private protected virtual Transform? BoundsSpace => Transform;
    private protected virtual Bounds LocalBounds => DrawnMesh is { } mesh && mesh != null ? mesh.Bounds : default;

    /// <summary>Replaces the content of the caller's bag, to be changed and written back. -1: the values for all slots.</summary>
    public void GetValues(ShaderValues into, int slot = -1)
    {
        var source = slot < 0 ? values : slot < slotValues.Length ? slotValues[slot] : null;
        if (source == null) into.Clear();
        else into.CopyFrom(source);
    }

    /// <summary>Copies the bag; null removes it.</summary>
    public void SetValues(ShaderValues? source, int slot = -1)
    {
        if (slot < 0)
        {
            if (source == null) values = null;
            else (values ??= new ShaderValues()).CopyFrom(source);
            return;
        }
        if (slot >= slotValues.Length)
        {
            if (source == null) return;
            Array.Resize(ref slotValues, slot + 1);
        }
        if (source == null) slotValues[slot] = null;
        else (slotValues[slot] ??= new ShaderValues()).CopyFrom(source);
    }

    public virtual void AddDraws(Camera? camera, DrawList list)
    {
        if (camera == null || DrawnMesh is not { } mesh || mesh == null) return;
        var options = GetOptions(camera);
        var world = Transform.LocalToWorld;
        for (var i = 0; i < materials.Length; i++)
        {
            if (materials[i] is not { } material || material == null) continue;
            options.SlotValues = i < slotValues.Length ? slotValues[i] : null;
            list.Add(mesh, i, material, world, options);
        }
    }

    /// <summary>Order, distance and values as this renderer has them.</summary>
    private protected DrawOptions GetOptions(Camera camera)
    {
        var options = new DrawOptions
        {
            SortingLayer = SortingLayer, SortingOrder = SortingOrder, NoShadow = !CastsShadows,
            Distance = RenderPipeline.DistanceTo(Bounds.Center), RendererValues = values, EngineValues = GetEngineValues(),
        };
        Prepare(ref options);
        return options;
    }

    /// <summary>What a draw outside of the usual order needs, as command lists do it.</summary>
    internal void Prepare(int slot, ref DrawOptions options)
    {
        (options.RendererValues, options.EngineValues) = (values, GetEngineValues());
        options.SlotValues = slot >= 0 && slot < slotValues.Length ? slotValues[slot] : null;
        Prepare(ref options);
    }

    private protected virtual void Prepare(ref DrawOptions options) { }

    /// <summary>Values that the kind of renderer supplies, below all others but the material.</summary>
    private protected virtual ShaderValues? GetEngineValues()
    {
        if (LightmapIndex < 0 || SceneLook.GetLightmap(LightmapIndex) is not { } lightmap) return null;
        engineValues ??= new ShaderValues();
        engineValues.SetKeyword("LIGHTMAP_ON", true);
        engineValues.Set(LightmapName, lightmap.Color);
        engineValues.Set(LightmapAreaName, LightmapScaleOffset);
        return engineValues;
    }

    protected override void OnEnable() => RenderPipeline.Add(this);
    protected override void OnDisable() => RenderPipeline.Remove(this);

    private Material? Own(int slot)
    {
        if (materials[slot] is not { } shared || shared == null) return null;
        if (own.Length <= slot) Array.Resize(ref own, materials.Length);
        if (ReferenceEquals(own[slot], shared)) return shared;
        return own[slot] = materials[slot] = new Material(shared) { Name = shared.Name + " (Instance)" };
    }
}
