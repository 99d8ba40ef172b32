/*
 * Carries one hit out of Rays; Point is the ray at Distance.
 */
namespace Engine.Physics;

public readonly record struct RayHit(HitShape Shape, Vector3 Point, float Distance);
