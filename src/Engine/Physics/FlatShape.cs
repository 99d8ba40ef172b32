namespace Engine.Physics;

/// <summary>An area in the plane of the picture, for hit areas of odd form. Depth does not count.</summary>
public abstract class FlatShape : Component
{
    private protected abstract int CornerCount { get; }

    /// <summary>The point lies inside the shape as its node stands now.</summary>
    public bool Contains(Vector2 world)
    {
        var count = CornerCount;
        if (count < 3) return false;
        var place = Transform.LocalToWorld;
        var isInside = false;
        var from = Vector2.Transform(Corner(count - 1), place);
        for (var i = 0; i < count; i++)
        {
            var to = Vector2.Transform(Corner(i), place);
            if (to.Y > world.Y != from.Y > world.Y && world.X < (from.X - to.X) * (world.Y - to.Y) / (from.Y - to.Y) + to.X) isInside = !isInside;
            from = to;
        }
        return isInside;
    }

    private protected abstract Vector2 Corner(int index);
}
