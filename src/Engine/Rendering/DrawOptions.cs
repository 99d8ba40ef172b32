namespace Engine.Rendering;

/// <summary>Where a draw stands in the order, and what it brings along. `default` is an ordinary draw.</summary>
public struct DrawOptions
{
    public int SortingLayer, SortingOrder;

    /// <summary>Null: the material's.</summary>
    public int? Queue;

    /// <summary>Along the view; null: that of the world matrix.</summary>
    public float? Distance;

    /// <summary>The nearest layer of values.</summary>
    public ShaderValues? Values;

    /// <summary>Pixels of the target.</summary>
    public PixelRect? Scissor;
    public StencilState Stencil;
    public bool NoShadow;

    /// <summary>Farther layers: a renderer's values for one of its slots, for all of them, and what the engine knows of it.</summary>
    internal ShaderValues? SlotValues, RendererValues, EngineValues;
    internal BufferHandle Bones;
    internal BufferHandle Instances;
    internal int InstanceCount;
}
