/// <summary>The ground on which a stage is fought: a rectangle around a point.</summary>
internal readonly record struct FightArea(Vector3 Place, Vector2 Half, Vector3 Centre)
{
    private const float Margin = 0.1f;

    public static FightArea Of(monster_group_cfg stage)
    {
        var half = stage.Pos_Cfg is { } places ? new Vector2((float)places.FightAreaWidth, (float)places.FightAreaHeight) : default;
        var centre = QVUtils.ToVector3U(stage.GetCenterPos());
        return new(centre, half, centre);
    }

    /// <summary>A point outside moves to where the way to it leaves the area. A stage without an area holds nothing.</summary>
    public Vector3 Hold(Vector3 ground)
    {
        var to = new Vector2(ground.X - Place.X, ground.Z - Place.Z);
        if (Half.X <= Margin || Half.Y <= Margin || MathF.Abs(to.X) <= Half.X && MathF.Abs(to.Y) <= Half.Y) return ground;
        var from = new Vector2(Inside(Centre.X - Place.X, Half.X), Inside(Centre.Z - Place.Z, Half.Y));
        var part = Math.Min(PartInside(from.X, to.X, Half.X), PartInside(from.Y, to.Y, Half.Y));
        var edge = Vector2.Clamp(from + (to - from) * part, -Half, Half);
        return new Vector3(edge.X, 0, edge.Y) + Place;
    }

    private static float Inside(float value, float half) => value >= half ? half - Margin : value <= -half ? Margin - half : value;

    /// <summary>How much of the way from a value inside to another one lies inside.</summary>
    private static float PartInside(float from, float to, float half) => MathF.Abs(to) <= half ? 1 : (MathF.CopySign(half, to) - from) / (to - from);
}
