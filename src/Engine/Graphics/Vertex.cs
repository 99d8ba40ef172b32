using System.Runtime.InteropServices;

namespace Engine.Graphics;

/// <summary>A corner of a mesh as the device gets it.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct Vertex
{
    public const int Size = 68;

    public Vector3 Position, Normal;
    public Vector4 Tangent;
    public Color32 Color;
    public Vector2 Uv0, Uv1, Uv2;
}

/// <summary>Up to four bones that move a corner. The weights add up to 1.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public record struct BoneWeight(byte Bone0, byte Bone1, byte Bone2, byte Bone3, Vector4 Weights)
{
    public const int Size = 20;
}

public enum Topology { Triangles, Quads }
