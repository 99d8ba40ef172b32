// Positions and distances are kept to four decimals, so that every machine computes the same battle. The last step
// multiplies by 0.0001; a division by 10000 would differ in the last bit.
public sealed partial class BattleScene
{
    public static void FixDouble(ref double v) => v = Fixed(v);

    public static QVVector3d FixPos(ref QVVector3d pos)
    {
        FixVector3D(ref pos);
        return pos;
    }

    public static void FixVector3D(ref QVVector3d pos)
    {
        pos.x = Fixed(pos.x);
        pos.y = Fixed(pos.y);
        pos.z = Fixed(pos.z);
    }

    /// <summary>The value in ten-thousandths.</summary>
    public static long FloatToLong(double v) => (long)Math.Floor(v * BattleDef.FloatToLong + 0.5);

    /// <summary>Rounds half up, also below zero.</summary>
    public static long Round(double v) => (long)Math.Floor(v + 0.5);

    /// <summary>The value rounded to four decimals.</summary>
    public static double Fixed(double v) => FloatToLong(v) * BattleDef.LongToFloat;
}
