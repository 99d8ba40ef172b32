namespace FrameWork.module;

/// <summary>How the two handles of a knot hang together.</summary>
public enum BezierControlPointMode
{
    Corner = 0,

    /// <summary>On one line, each with its own length.</summary>
    Aligned = 1,

    /// <summary>Mirrored.</summary>
    Smooth = 2,
}
