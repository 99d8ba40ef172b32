namespace Engine.Graphics;

/// <summary>The fixed part of a draw, in the numbers that shader texts and scripts use.</summary>
public readonly record struct RenderState()
{
    public const int Zero = 0, One = 1, SourceAlpha = 5, OneMinusSourceAlpha = 10, DestinationColor = 11;
    public const int NearerOrEqual = 4, Always = 8;

    /// <summary>0 none, 1 front, 2 back.</summary>
    public byte Cull { get; init; } = 2;

    /// <summary>Mirrored cameras see every triangle the other way round.</summary>
    public bool InvertCulling { get; init; }

    public byte DepthTest { get; init; } = NearerOrEqual;
    public bool DepthWrite { get; init; } = true;
    public byte SourceColor { get; init; } = One;
    public byte DestinationColorFactor { get; init; } = Zero;
    public byte SourceAlphaFactor { get; init; } = One;
    public byte DestinationAlphaFactor { get; init; } = Zero;

    /// <summary>Red 8, green 4, blue 2, alpha 1.</summary>
    public byte ColorMask { get; init; } = 15;

    public StencilState Stencil { get; init; }

    public bool Blends => SourceColor != One || DestinationColorFactor != Zero || SourceAlphaFactor != One || DestinationAlphaFactor != Zero;
}

public enum StencilChange : byte { Keep, Increase, Decrease }

/// <summary>Masks: draws only where the stencil equals the level, and may raise or lower it there. Default: no stencil.</summary>
public readonly record struct StencilState(bool On, byte Level, StencilChange Change = StencilChange.Keep);
