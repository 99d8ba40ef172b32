namespace Engine.Graphics;

public enum ConstantKind : byte { Float, Vector, Matrix }

/// <summary>A value in the constants of a program; arrays of vectors have a count above 1.</summary>
public readonly record struct ProgramConstant(string Name, ConstantKind Kind, int Offset, int Count = 1);

/// <summary>One compiled variant of one pass: its two stages, and where each constant lies.</summary>
public sealed record ProgramText(string Shader, string Keywords, string Pass, string Vertex, string Fragment)
{
    public required IReadOnlyList<ProgramConstant> Constants { get; init; }
    public required int ConstantBytes { get; init; }
    public required IReadOnlyList<string> Textures { get; init; }

    /// <summary>Vectors that each copy of an instanced draw brings along, behind its matrix.</summary>
    public int InstanceVectors { get; init; }
}

/// <summary>A shader that the device's compiler refused, with its message.</summary>
public sealed class ShaderException(string message) : Exception(message);
