namespace Engine.Particles;

public struct Particle
{
    /// <summary>In the space of the system.</summary>
    public Vector3 Position, Velocity;

    /// <summary>In degrees; pictures turn by z alone.</summary>
    public Vector3 Rotation;
    public float Size, Age, Lifetime;

    /// <summary>As it was born; what it has over its life is mixed in when it is drawn.</summary>
    public Color32 Color;
    public uint Seed;
}
