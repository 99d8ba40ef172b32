/*
 * Finds a darkness for each vertex by sending rays out from its surface and noting how near the
 * part itself or the ground is, then mixes a dark tint into the colours by that amount. It relies
 * on finished normals and changes only colours, so it belongs after shaping and painting; a second
 * call darkens again.
 */
namespace ContentBuilder.Shapes;

/// <summary>Darkens creases and what stands near the ground, once, into the vertex colours.</summary>
public static class Shading
{
    private const int Rays = 24;
    private static readonly Vector3[] Directions = Spread(Rays);

    public static Shape Bake(Shape shape, float reach, float strength = 0.45f, bool ground = true)
    {
        var tree = new TriangleTree(shape);
        var shade = new float[shape.VertexCount];
        // Each pass writes only its own element of shade and the colours change afterwards, so the
        // passes can run side by side.
        Parallel.For(0, shape.VertexCount, i =>
        {
            // The start is lifted off the surface so that a ray does not meet its own triangle.
            Vector3 normal = shape.Normals[i], from = shape.Positions[i] + normal * reach * 0.02f;
            float dark = 0, all = 0;
            foreach (var direction in Directions)
            {
                var facing = Vector3.Dot(direction, normal);
                if (facing <= 0.05f) continue;
                all += facing;
                var distance = tree.Hit(from, direction, reach);
                // The ground is the plane y = 0: from height 1, a ray with a y of -0.5 meets it
                // after 2.
                if (ground && direction.Y < 0) distance = Math.Min(distance, Math.Max(from.Y, 0) / -direction.Y);
                if (distance < reach) dark += facing * (1 - distance / reach);
            }
            shade[i] = all > 0 ? dark / all * strength : 0;
        });
        for (var i = 0; i < shape.VertexCount; i++)
            shape.Colors[i] = Vector3.Lerp(shape.Colors[i], shape.Colors[i] * Vector3.Lerp(Palette.Heather, Palette.Dusk, 0.5f), shade[i] * 1.6f > 1 ? 1 : shade[i] * 1.6f);
        return shape;
    }

    private static Vector3[] Spread(int count)
    {
        var directions = new Vector3[count * 2];
        for (var i = 0; i < directions.Length; i++)
        {
            float y = 1 - 2 * (i + 0.5f) / directions.Length, radius = MathF.Sqrt(1 - y * y);
            (var sin, var cos) = MathF.SinCos(i * 2.3999632f);
            directions[i] = new Vector3(cos * radius, y, sin * radius);
        }
        return directions;
    }
}
