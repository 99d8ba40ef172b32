namespace Game.Script.Helpers;

public static class QuaternionExtends
{
    /// <summary>Zero, not the identity, when there is no length to speak of.</summary>
    public static Vector4 Normalized(this Quaternion q)
    {
        const float shortest = 0.00001f;
        var length = q.Length();
        return length > shortest ? new Vector4(q.X, q.Y, q.Z, q.W) / length : Vector4.Zero;
    }
}
