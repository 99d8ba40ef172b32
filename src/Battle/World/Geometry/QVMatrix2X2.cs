/// <summary>Turns shapes on the ground. Elements are stored column by column.</summary>
public struct QVMatrix2X2
{
    /// <summary>
    /// The fields stand in the order of the flat index, 0 to 3, that both indexers use.
    /// </summary>
    public double m00;
    public double m10;
    public double m01;
    public double m11;

    public double this[int index]
    {
        readonly get => index switch
        {
            0 => m00,
            1 => m10,
            2 => m01,
            3 => m11,
            _ => throw new IndexOutOfRangeException("Invalid matrix index!"),
        };
        set
        {
            switch (index)
            {
                case 0: m00 = value; break;
                case 1: m10 = value; break;
                case 2: m01 = value; break;
                case 3: m11 = value; break;
                default: throw new IndexOutOfRangeException("Invalid matrix index!");
            }
        }
    }

    public double this[int row, int column]
    {
        // Row 0, column 1 gives index 0 + 1 * 2 = 2, which is m01.
        readonly get => this[row + (column * 2)];
        set => this[row + (column * 2)] = value;
    }

    /// <summary>
    /// Multiplies v as a row from the left. With RotateAngle's matrix for a quarter turn, where m10
    /// is -1 and m01 is 1, (1, 0) becomes (0, 1).
    /// </summary>
    public readonly QVVector2d Dot(QVVector2d v) => new((v.x * m00) + (v.y * m10), (v.x * m01) + (v.y * m11));
}
