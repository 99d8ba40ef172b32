/*
 * Flattens the three corners of a view range by dropping height, so world z becomes y.
 */
namespace Game.Scenery.Grass;

/// <summary>The same from above.</summary>
public readonly record struct CViewRange2D(Vector2 m_Pos0, Vector2 m_Pos1, Vector2 m_Pos2)
{
    public CViewRange2D(CViewRange3D range) : this(From(range.m_Pos0), From(range.m_Pos1), From(range.m_Pos2)) { }

    private static Vector2 From(Vector3 point) => new(point.X, point.Z);
}
