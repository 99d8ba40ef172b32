/*
 * Stores a 4x4 matrix as plain fields and reaches them by row and column or by one index. The
 * two-argument indexer turns its pair into the single index, and the switches map that to a field.
 * QVQuaternion.FromRotationMatrix reads the upper left 3x3 block this way. A default matrix is all
 * zeros, not the identity.
 */
namespace TamselCore;

/// <summary>Sixteen numbers, kept column by column.</summary>
public struct QVMatrix4X4
{
    public float m00, m10, m20, m30;
    public float m01, m11, m21, m31;
    public float m02, m12, m22, m32;
    public float m03, m13, m23, m33;

    public float this[int row, int column]
    {
        // Column times four skips whole columns, so [2, 1] is index 6, which is m21. Keep row and
        // column within 0 to 3, since only the combined index is checked: [4, 0] lands on m01.
        readonly get => this[row + (column * 4)];
        set => this[row + (column * 4)] = value;
    }

    public float this[int index]
    {
        readonly get => index switch
        {
            0 => m00,
            1 => m10,
            2 => m20,
            3 => m30,
            4 => m01,
            5 => m11,
            6 => m21,
            7 => m31,
            8 => m02,
            9 => m12,
            10 => m22,
            11 => m32,
            12 => m03,
            13 => m13,
            14 => m23,
            15 => m33,
            _ => throw new IndexOutOfRangeException("Invalid matrix index!"),
        };
        set
        {
            switch (index)
            {
                case 0: m00 = value; break;
                case 1: m10 = value; break;
                case 2: m20 = value; break;
                case 3: m30 = value; break;
                case 4: m01 = value; break;
                case 5: m11 = value; break;
                case 6: m21 = value; break;
                case 7: m31 = value; break;
                case 8: m02 = value; break;
                case 9: m12 = value; break;
                case 10: m22 = value; break;
                case 11: m32 = value; break;
                case 12: m03 = value; break;
                case 13: m13 = value; break;
                case 14: m23 = value; break;
                case 15: m33 = value; break;
                default: throw new IndexOutOfRangeException("Invalid matrix index!");
            }
        }
    }
}
