/*
 * Defines how FBytes writes and reads each kind of value. A Form pairs a writer with its reader
 * and can derive the form of an array of such values; a Family keeps the forms for one value and
 * for arrays up to three levels deep. They are static and shared, so the settings come from the
 * FBytes that is passed in. Writer and reader must agree on FloatPrecision, ArrayHeadByteLength
 * and StrHeadByteLength, because the forms write none of them into the data.
 */
using System.Buffers.Binary;
using System.Text;

namespace Game.App.Buffers;

public sealed partial class FBytes
{
    /// <summary>
    /// These numbers stand in the data in front of each tagged integer, so changing one makes data
    /// already written unreadable.
    /// </summary>
    private const int Tag8 = 6, TagShort = 7, TagUShort = 8, TagInt = 9, TagUInt = 10, TagLong = 11;

    private static readonly Encoding UTF16 = new UnicodeEncoding(bigEndian: false, byteOrderMark: false);

    /// <summary>
    /// Brings its own array form, which copies a block in one go; the layout is the same count and
    /// bytes that the general form would give.
    /// </summary>
    private static readonly Family<byte> Bytes = new(new(static (b, v) => b.Add(v), static b => b.Take(1)[0]), new(WriteBlock, ReadBlock));
    /// <summary>
    /// Only 1 is read as true; any other byte is false.
    /// </summary>
    private static readonly Family<bool> Bools = new(new(static (b, v) => b.Add(v ? (byte)1 : (byte)0), static b => b.Take(1)[0] == 1));
    private static readonly Family<int> Ints = new(new(static (b, v) => BinaryPrimitives.WriteInt32LittleEndian(b.Next(4), v), static b => BinaryPrimitives.ReadInt32LittleEndian(b.Take(4))));
    private static readonly Family<uint> UInts = new(new(static (b, v) => BinaryPrimitives.WriteUInt32LittleEndian(b.Next(4), v), static b => BinaryPrimitives.ReadUInt32LittleEndian(b.Take(4))));
    private static readonly Family<short> Shorts = new(new(static (b, v) => BinaryPrimitives.WriteInt16LittleEndian(b.Next(2), v), static b => BinaryPrimitives.ReadInt16LittleEndian(b.Take(2))));
    private static readonly Family<ushort> UShorts = new(new(static (b, v) => BinaryPrimitives.WriteUInt16LittleEndian(b.Next(2), v), static b => BinaryPrimitives.ReadUInt16LittleEndian(b.Take(2))));
    private static readonly Family<long> Longs = new(new(static (b, v) => BinaryPrimitives.WriteInt64LittleEndian(b.Next(8), v), static b => BinaryPrimitives.ReadInt64LittleEndian(b.Take(8))));
    private static readonly Family<ulong> ULongs = new(new(static (b, v) => BinaryPrimitives.WriteUInt64LittleEndian(b.Next(8), v), static b => BinaryPrimitives.ReadUInt64LittleEndian(b.Take(8))));
    private static readonly Family<float> Floats = new(new(WriteSingle, ReadSingle));
    private static readonly Family<double> Doubles = new(new(WriteDouble, ReadDouble));
    private static readonly Family<string?> Strings = new(new(WriteText, ReadText));
    /// <summary>
    /// Has the same type as Longs but another layout: a tag and then as few bytes as the value
    /// needs, instead of a fixed eight.
    /// </summary>
    private static readonly Family<long> Integers = new(new(WriteTagged, ReadTagged));

    private static void WriteSingle(FBytes b, float v)
    {
        // A precision of 0 stores the float itself. Any other one stores a scaled int, cut toward
        // zero: with 100, 1.239 becomes 123 and is read as 1.23.
        if (b.FloatPrecision == 0) BinaryPrimitives.WriteSingleLittleEndian(b.Next(4), v);
        else b.Write((int)(b.FloatPrecision * v));
    }

    private static float ReadSingle(FBytes b) =>
        b.FloatPrecision == 0 ? BinaryPrimitives.ReadSingleLittleEndian(b.Take(4)) : (float)b.ReadInt() / b.FloatPrecision;

    private static void WriteDouble(FBytes b, double v)
    {
        // Scales into a long where the float form takes an int, so ReadDouble must go through
        // ReadLong.
        if (b.FloatPrecision == 0) BinaryPrimitives.WriteDoubleLittleEndian(b.Next(8), v);
        else b.Write((long)(v * b.FloatPrecision));
    }

    private static double ReadDouble(FBytes b) =>
        b.FloatPrecision == 0 ? BinaryPrimitives.ReadDoubleLittleEndian(b.Take(8)) : (double)b.ReadLong() / b.FloatPrecision;

    private static void WriteText(FBytes b, string? v)
    {
        // Null is written like the empty text and comes back as "".
        var bytes = UTF16.GetBytes(v ?? "");
        // Counts bytes, not characters: "ab" has a count of 4.
        b.WriteCount(bytes.Length, b.StrHeadByteLength);
        b.Add(bytes);
    }

    private static string? ReadText(FBytes b) => UTF16.GetString(b.Take(b.ReadCount(b.StrHeadByteLength)));

    private static void WriteBlock(FBytes b, byte[] v)
    {
        b.WriteCount(v.Length, b.ArrayHeadByteLength);
        b.Add(v);
    }

    private static byte[] ReadBlock(FBytes b) => b.Take(b.ReadCount(b.ArrayHeadByteLength)).ToArray();

    /// <summary>In the narrowest form, behind a byte that names it.</summary>
    private static void WriteTagged(FBytes b, long v)
    {
        // The first case that fits wins, so their order runs from narrow to wide: 200 goes as
        // Tag8, -5 and 300 as TagShort, 40000 as TagUShort, -40000 as TagInt and 3000000000 as
        // TagUInt.
        switch (v)
        {
            case >= 0 and <= byte.MaxValue:
                b.Add(Tag8);
                // The cast picks the overload of Write and must match the read that ReadTagged
                // chooses for the tag.
                b.Write((byte)v);
                break;
            // What is left for this case is -32768 to -1 and 256 to 32767.
            case >= short.MinValue and <= short.MaxValue:
                b.Add(TagShort);
                b.Write((short)v);
                break;
            // Reached by 32768 to 65535 only, as the smaller ones are taken above.
            case > 0 and <= ushort.MaxValue:
                b.Add(TagUShort);
                b.Write((ushort)v);
                break;
            case >= int.MinValue and <= int.MaxValue:
                b.Add(TagInt);
                b.Write((int)v);
                break;
            // Reached by numbers above int.MaxValue, from 2147483648 to 4294967295.
            case > 0 and <= uint.MaxValue:
                b.Add(TagUInt);
                b.Write((uint)v);
                break;
            default:
                b.Add(TagLong);
                b.Write(v);
                break;
        }
    }

    /// <summary>
    /// Takes the tag and then the value in the width it names. An unknown tag gives long.MinValue,
    /// with only the tag byte taken.
    /// </summary>
    private static long ReadTagged(FBytes b) => b.ReadByte() switch
    {
        Tag8 => b.ReadByte(),
        TagShort => b.ReadShort(),
        TagUShort => b.ReadUShort(),
        TagInt => b.ReadInt(),
        TagUInt => b.ReadUInt(),
        TagLong => b.ReadLong(),
        _ => long.MinValue,
    };

    private void WriteCount(int count, int width)
    {
        // The count must fit the width, since the casts keep the low bits only: up to 255 for 1
        // and 65535 for 2. Another width writes nothing.
        switch (width)
        {
            case 1:
                Write((byte)count);
                break;
            case 2:
                Write((ushort)count);
                break;
            case 4:
                Write(count);
                break;
        }
    }

    /// <summary>
    /// A width other than 1, 2 or 4 gives -1, which Checked refuses with an exception.
    /// </summary>
    private int ReadCount(int width) => Checked(width switch { 1 => ReadByte(), 2 => ReadUShort(), 4 => ReadInt(), _ => -1 });

    /// <summary>Every element takes a byte at least: a larger count is damage, and nothing is allocated for it.</summary>
    private int Checked(long count) => count >= 0 && count <= mBuffer.Length - Position
        ? (int)count
        : throw new InvalidDataException($"FBytes: a count of {count} with {mBuffer.Length - Position} bytes left");

    /// <summary>How one kind of value is written and read.</summary>
    private sealed class Form<T>(Action<FBytes, T> write, Func<FBytes, T> read)
    {
        /// <summary>
        /// Made at first use and then kept. Making it in the constructor would never end, as each
        /// array form has an array form of its own.
        /// </summary>
        private Form<T[]>? many;

        public Form<T[]> Many => many ??= new(WriteAll, ReadAll);

        public void Write(FBytes b, T value) => write(b, value);

        public T Read(FBytes b) => read(b);

        public void ReadInto(FBytes b, T[] target, int offset)
        {
            // The count comes from the data, so the target needs room for offset plus that many;
            // if it has less, the loop throws after filling what fits.
            var count = b.ReadCount(b.ArrayHeadByteLength);
            for (var i = 0; i < count; i++) target[offset + i] = Read(b);
        }

        private void WriteAll(FBytes b, T[] values)
        {
            // Nested arrays come from Write calling the WriteAll of the inner form, so each level
            // has its own count: [[1, 2], [3]] is written as 2, then 2, 1, 2, then 1, 3.
            b.WriteCount(values.Length, b.ArrayHeadByteLength);
            foreach (var value in values) Write(b, value);
        }

        private T[] ReadAll(FBytes b)
        {
            var values = new T[b.ReadCount(b.ArrayHeadByteLength)];
            // Each Read moves the buffer on, so the elements must be read in the order they were
            // written.
            for (var i = 0; i < values.Length; i++) values[i] = Read(b);
            return values;
        }
    }

    /// <summary>One kind of value and its arrays.</summary>
    private sealed class Family<T>(Form<T> one, Form<T[]>? many = null)
    {
        public readonly Form<T> One = one;
        /// <summary>
        /// A given array form takes the place of the derived one here and at the deeper levels: a
        /// byte[][] is a count followed by blocks from WriteBlock.
        /// </summary>
        public readonly Form<T[]> Many = many ?? one.Many;
        public readonly Form<T[][]> Many2 = (many ?? one.Many).Many;
        public readonly Form<T[][][]> Many3 = (many ?? one.Many).Many.Many;
    }
}
