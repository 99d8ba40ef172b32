/*
 * Groups shape data: a two-dimensional centre with a radius, both mutable.
 */
namespace TamselCore;

public static class QVCollision
{
    public struct Sphere(QVVector2f center, float Radius)
    {
        public QVVector2f Center = center;
        public float Radius = Radius;
    }
}
