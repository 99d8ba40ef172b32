namespace SampleServer.Files;

/// <summary>How the file server is to misbehave.</summary>
public sealed record Fault
{
    /// <summary>0: the usual answer.</summary>
    public int Status { get; init; }
    public TimeSpan Delay { get; init; }
    /// <summary>The body comes byte by byte, with this pause before each.</summary>
    public TimeSpan Drip { get; init; }
    public bool IgnoresRanges { get; init; }
    /// <summary>The line closes after so many bytes of the body.</summary>
    public int? EndsAfter { get; init; }
    /// <summary>The first byte of the body is another one.</summary>
    public bool Damages { get; init; }
    /// <summary>The body has no announced end and comes again and again.</summary>
    public bool IsEndless { get; init; }
    /// <summary>The line is reset: instead of an answer, or where the body is to end.</summary>
    public bool Resets { get; init; }
}
