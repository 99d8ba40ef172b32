namespace Game.App.Buffers;

/// <summary>
/// One line for each form of each kind. An array stands behind its count; readers into an existing array begin at the offset.
/// </summary>
public sealed partial class FBytes
{
    public void Write(byte value) => Bytes.One.Write(this, value);
    public void Write(byte[] values) => Bytes.Many.Write(this, values);
    public void Write(byte[][] values) => Bytes.Many2.Write(this, values);
    public void Write(byte[][][] values) => Bytes.Many3.Write(this, values);
    public byte ReadByte() => Bytes.One.Read(this);
    public byte[] ReadBytes() => Bytes.Many.Read(this);
    public byte[][] ReadBytes2() => Bytes.Many2.Read(this);
    public byte[][][] ReadBytes3() => Bytes.Many3.Read(this);
    public void ReadBytes(byte[] target, int offset) => Bytes.One.ReadInto(this, target, offset);
    public void ReadBytes2(byte[][] target, int offset) => Bytes.Many.ReadInto(this, target, offset);
    public void ReadBytes3(byte[][][] target, int offset) => Bytes.Many2.ReadInto(this, target, offset);

    public void Write(bool value) => Bools.One.Write(this, value);
    public void Write(bool[] values) => Bools.Many.Write(this, values);
    public void Write(bool[][] values) => Bools.Many2.Write(this, values);
    public void Write(bool[][][] values) => Bools.Many3.Write(this, values);
    public bool ReadBool() => Bools.One.Read(this);
    public bool[] ReadBools() => Bools.Many.Read(this);
    public bool[][] ReadBools2() => Bools.Many2.Read(this);
    public bool[][][] ReadBools3() => Bools.Many3.Read(this);
    public void ReadBools(bool[] target, int offset) => Bools.One.ReadInto(this, target, offset);
    public void ReadBools2(bool[][] target, int offset) => Bools.Many.ReadInto(this, target, offset);
    public void ReadBools3(bool[][][] target, int offset) => Bools.Many2.ReadInto(this, target, offset);

    public void Write(int value) => Ints.One.Write(this, value);
    public void Write(int[] values) => Ints.Many.Write(this, values);
    public void Write(int[][] values) => Ints.Many2.Write(this, values);
    public void Write(int[][][] values) => Ints.Many3.Write(this, values);
    public int ReadInt() => Ints.One.Read(this);
    public int[] ReadInts() => Ints.Many.Read(this);
    public int[][] ReadInts2() => Ints.Many2.Read(this);
    public int[][][] ReadInts3() => Ints.Many3.Read(this);
    public void ReadInts(int[] target, int offset) => Ints.One.ReadInto(this, target, offset);
    public void ReadInts2(int[][] target, int offset) => Ints.Many.ReadInto(this, target, offset);
    public void ReadInts3(int[][][] target, int offset) => Ints.Many2.ReadInto(this, target, offset);

    public void Write(uint value) => UInts.One.Write(this, value);
    public void Write(uint[] values) => UInts.Many.Write(this, values);
    public void Write(uint[][] values) => UInts.Many2.Write(this, values);
    public void Write(uint[][][] values) => UInts.Many3.Write(this, values);
    public uint ReadUInt() => UInts.One.Read(this);
    public uint[] ReadUInts() => UInts.Many.Read(this);
    public uint[][] ReadUInts2() => UInts.Many2.Read(this);
    public uint[][][] ReadUInts3() => UInts.Many3.Read(this);
    public void ReadUInts(uint[] target, int offset) => UInts.One.ReadInto(this, target, offset);
    public void ReadUInts2(uint[][] target, int offset) => UInts.Many.ReadInto(this, target, offset);
    public void ReadUInts3(uint[][][] target, int offset) => UInts.Many2.ReadInto(this, target, offset);

    public void Write(short value) => Shorts.One.Write(this, value);
    public void Write(short[] values) => Shorts.Many.Write(this, values);
    public void Write(short[][] values) => Shorts.Many2.Write(this, values);
    public void Write(short[][][] values) => Shorts.Many3.Write(this, values);
    public short ReadShort() => Shorts.One.Read(this);
    public short[] ReadShorts() => Shorts.Many.Read(this);
    public short[][] ReadShorts2() => Shorts.Many2.Read(this);
    public short[][][] ReadShorts3() => Shorts.Many3.Read(this);
    public void ReadShorts(short[] target, int offset) => Shorts.One.ReadInto(this, target, offset);
    public void ReadShorts2(short[][] target, int offset) => Shorts.Many.ReadInto(this, target, offset);
    public void ReadShorts3(short[][][] target, int offset) => Shorts.Many2.ReadInto(this, target, offset);

    public void Write(ushort value) => UShorts.One.Write(this, value);
    public void Write(ushort[] values) => UShorts.Many.Write(this, values);
    public void Write(ushort[][] values) => UShorts.Many2.Write(this, values);
    public void Write(ushort[][][] values) => UShorts.Many3.Write(this, values);
    public ushort ReadUShort() => UShorts.One.Read(this);
    public ushort[] ReadUShorts() => UShorts.Many.Read(this);
    public ushort[][] ReadUShorts2() => UShorts.Many2.Read(this);
    public ushort[][][] ReadUShorts3() => UShorts.Many3.Read(this);
    public void ReadUShorts(ushort[] target, int offset) => UShorts.One.ReadInto(this, target, offset);
    public void ReadUShorts2(ushort[][] target, int offset) => UShorts.Many.ReadInto(this, target, offset);
    public void ReadUShorts3(ushort[][][] target, int offset) => UShorts.Many2.ReadInto(this, target, offset);

    public void Write(long value) => Longs.One.Write(this, value);
    public void Write(long[] values) => Longs.Many.Write(this, values);
    public void Write(long[][] values) => Longs.Many2.Write(this, values);
    public void Write(long[][][] values) => Longs.Many3.Write(this, values);
    public long ReadLong() => Longs.One.Read(this);
    public long[] ReadLongs() => Longs.Many.Read(this);
    public long[][] ReadLongs2() => Longs.Many2.Read(this);
    public long[][][] ReadLongs3() => Longs.Many3.Read(this);
    public void ReadLongs(long[] target, int offset) => Longs.One.ReadInto(this, target, offset);
    public void ReadLongs2(long[][] target, int offset) => Longs.Many.ReadInto(this, target, offset);
    public void ReadLongs3(long[][][] target, int offset) => Longs.Many2.ReadInto(this, target, offset);

    public void Write(ulong value) => ULongs.One.Write(this, value);
    public void Write(ulong[] values) => ULongs.Many.Write(this, values);
    public void Write(ulong[][] values) => ULongs.Many2.Write(this, values);
    public void Write(ulong[][][] values) => ULongs.Many3.Write(this, values);
    public ulong ReadULong() => ULongs.One.Read(this);
    public ulong[] ReadULongs() => ULongs.Many.Read(this);
    public ulong[][] ReadULongs2() => ULongs.Many2.Read(this);
    public ulong[][][] ReadULongs3() => ULongs.Many3.Read(this);
    public void ReadULongs(ulong[] target, int offset) => ULongs.One.ReadInto(this, target, offset);
    public void ReadULongs2(ulong[][] target, int offset) => ULongs.Many.ReadInto(this, target, offset);
    public void ReadULongs3(ulong[][][] target, int offset) => ULongs.Many2.ReadInto(this, target, offset);

    public void Write(float value) => Floats.One.Write(this, value);
    public void Write(float[] values) => Floats.Many.Write(this, values);
    public void Write(float[][] values) => Floats.Many2.Write(this, values);
    public void Write(float[][][] values) => Floats.Many3.Write(this, values);
    public float ReadFloat() => Floats.One.Read(this);
    public float[] ReadFloats() => Floats.Many.Read(this);
    public float[][] ReadFloats2() => Floats.Many2.Read(this);
    public float[][][] ReadFloats3() => Floats.Many3.Read(this);
    public void ReadFloats(float[] target, int offset) => Floats.One.ReadInto(this, target, offset);
    public void ReadFloats2(float[][] target, int offset) => Floats.Many.ReadInto(this, target, offset);
    public void ReadFloats3(float[][][] target, int offset) => Floats.Many2.ReadInto(this, target, offset);

    public void Write(double value) => Doubles.One.Write(this, value);
    public void Write(double[] values) => Doubles.Many.Write(this, values);
    public void Write(double[][] values) => Doubles.Many2.Write(this, values);
    public void Write(double[][][] values) => Doubles.Many3.Write(this, values);
    public double ReadDouble() => Doubles.One.Read(this);
    public double[] ReadDoubles() => Doubles.Many.Read(this);
    public double[][] ReadDoubles2() => Doubles.Many2.Read(this);
    public double[][][] ReadDoubles3() => Doubles.Many3.Read(this);
    public void ReadDoubles(double[] target, int offset) => Doubles.One.ReadInto(this, target, offset);
    public void ReadDoubles2(double[][] target, int offset) => Doubles.Many.ReadInto(this, target, offset);
    public void ReadDoubles3(double[][][] target, int offset) => Doubles.Many2.ReadInto(this, target, offset);

    public void Write(string? value) => Strings.One.Write(this, value);
    public void Write(string?[] values) => Strings.Many.Write(this, values);
    public void Write(string?[][] values) => Strings.Many2.Write(this, values);
    public void Write(string?[][][] values) => Strings.Many3.Write(this, values);
    public string? ReadString() => Strings.One.Read(this);
    public string?[] ReadStrings() => Strings.Many.Read(this);
    public string?[][] ReadStrings2() => Strings.Many2.Read(this);
    public string?[][][] ReadStrings3() => Strings.Many3.Read(this);

    public void WriteInteger(long value) => Integers.One.Write(this, value);
    public void WriteInteger(long[] values) => Integers.Many.Write(this, values);
    public void WriteInteger(long[][] values) => Integers.Many2.Write(this, values);
    public void WriteInteger(long[][][] values) => Integers.Many3.Write(this, values);
    public long ReadInteger() => Integers.One.Read(this);
    public long[] ReadIntegers() => Integers.Many.Read(this);
    public long[][] ReadIntegers2() => Integers.Many2.Read(this);
    public long[][][] ReadIntegers3() => Integers.Many3.Read(this);
    public void ReadIntegers(long[] target, int offset) => Integers.One.ReadInto(this, target, offset);
    public void ReadIntegers2(long[][] target, int offset) => Integers.Many.ReadInto(this, target, offset);
    public void ReadIntegers3(long[][][] target, int offset) => Integers.Many2.ReadInto(this, target, offset);
}
