namespace Engine.Physics;

/// <summary>What a line through the scene meets, as the scene is at the moment of the call.</summary>
public static class Rays
{
    /// <summary>All but "Ignore Raycast".</summary>
    public const int DefaultLayers = ~(1 << 2);

    /// <summary>The nearest hit.</summary>
    public static bool First(Ray ray, out RayHit hit, float distance = float.PositiveInfinity, int layers = DefaultLayers)
    {
        hit = default;
        return All(ray, new Span<RayHit>(ref hit), distance, layers) > 0;
    }

    /// <summary>The nearest hits first, as many as fit; gives their number.</summary>
    public static int All(Ray ray, Span<RayHit> hits, float distance = float.PositiveInfinity, int layers = DefaultLayers)
    {
        if (hits.IsEmpty || ray.Direction == Vector3.Zero) return 0;
        var found = 0;
        foreach (var shape in Space.Along(ray))
        {
            var farthest = found == hits.Length ? hits[^1].Distance : distance;
            if (!shape.MayBeWithin(ray, farthest) || (layers & 1 << shape.Node.Layer) == 0) continue;
            if (!shape.Cast(ray, out var at) || at > farthest) continue;
            var place = found < hits.Length ? found++ : found - 1;
            for (; place > 0 && hits[place - 1].Distance > at; place--) hits[place] = hits[place - 1];
            hits[place] = new(shape, ray.At(at), at);
        }
        return found;
    }
}
