namespace Engine.Particles;

/// <summary>Where particles stay when the node moves: with it, in the world, or with another node.</summary>
public enum ParticleSpace { Local, World, Custom }

/// <summary>Where particles are born. Cones, circles and boxes send them along the node's z axis, spheres outwards.</summary>
public enum ParticleShape { Point, Sphere, Cone, Box, Circle }

/// <summary>Pictures that face the camera, are drawn out along their way, or lie flat; or a mesh for each.</summary>
public enum ParticleMode { Billboard, Stretched, Horizontal, Mesh }

[Stored]
public record struct ParticleBurst([property: Stored] float Time, [property: Stored] int Count);
