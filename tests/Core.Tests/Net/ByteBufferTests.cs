/*
 * Checks how ByteBuffer lays values out as bytes and reads them back, and what it does at its
 * limits. Most tests write through one buffer and then read the same buffer, so the write end
 * (Top) and the read place (Position) move independently. Expected bytes are given as hex text
 * where the wire form itself matters.
 */
namespace Core.Tests.Net;

public class ByteBufferTests
{
    /// <summary>
    /// The leading bits tell the size. Below 128 one byte carries 0x80 plus the length (127 gives
    /// FF), below 16384 two bytes carry 0x4000 plus it (128 gives 4080), and above that four bytes
    /// carry 0x20000000 plus it.
    /// </summary>
    [Theory]
    [InlineData(127, "FF")]
    [InlineData(128, "4080")]
    [InlineData(16383, "7FFF")]
    [InlineData(16384, "20004000")]
    [InlineData(536870911, "3FFFFFFF")]
    public void Lengths_take_one_two_or_four_bytes(int length, string expected)
    {
        var buffer = new ByteBuffer();
        buffer.WriteLength(length);
        Assert.Equal(expected, Convert.ToHexString(buffer.ToArray()));
        Assert.Equal(length, buffer.ReadLength());
    }

    [Fact]
    public void Missing_and_empty_texts_stay_apart()
    {
        var buffer = new ByteBuffer();
        foreach (var text in new[] { null, "", "abc" })
        {
            buffer.WriteUtf(text);
            buffer.WriteString(text);
        }
        // The length written is the byte count plus one, which leaves zero for null: null gives
        // 80, the empty text 81 and "abc" 84 followed by its letters.
        Assert.Equal("8080818184616263" + "84616263", Convert.ToHexString(buffer.ToArray()));
        Assert.Equal([null, null, "", "", "abc", "abc"], Enumerable.Range(0, 6).Select(_ => buffer.ReadUtf()));
    }

    [Fact]
    public void Numbers_read_back_across_growth()
    {
        var buffer = new ByteBuffer();
        // A round takes 8 + 2 + 4 + 8 + 1 = 23 bytes, so five rounds need 115 and storage must
        // grow while holding earlier values.
        for (var i = 0; i < 5; i++)
        {
            buffer.WriteLong(long.MinValue + i);
            buffer.WriteShort(-2);
            buffer.WriteFloat(0.1f);
            buffer.WriteDouble(-0.1);
            buffer.WriteBoolean(true);
        }
        for (var i = 0; i < 5; i++)
        {
            Assert.Equal((long.MinValue + i, -2, 0.1f, -0.1, true),
                (buffer.ReadLong(), buffer.ReadShort(), buffer.ReadFloat(), buffer.ReadDouble(), buffer.ReadBoolean()));
        }
        Assert.Equal(0, buffer.Length());
    }

    [Fact]
    public void Faults_name_the_buffer_and_change_nothing()
    {
        var buffer = new ByteBuffer { Top = 10 };
        Fails(() => buffer.Position = 12, "TamselCore.ByteBuffer[10,0,32] setOffset, invalid offset:12");
        buffer.Position = 8;
        Fails(() => buffer.ReadInt(), "TamselCore.ByteBuffer[10,8,32] setOffset, invalid offset:12");
        Fails(() => buffer.Read(new byte[8], 0, 8), "TamselCore.ByteBuffer[10,8,32] setOffset, invalid offset:16");
        // The byte at position 8 is zero and has none of the size bits, so it is no length.
        Fails(() => buffer.ReadLength(), "TamselCore.ByteBuffer[10,8,32] readLength, invalid number:0");
        Fails(() => buffer.WriteLength(-1), "TamselCore.ByteBuffer[10,8,32] writeLength, invalid len:-1");
        Fails(() => buffer.Top = 7, "TamselCore.ByteBuffer[10,8,32] SetTop, invalid top:7");
        Assert.Equal((10, 8), (buffer.Top, buffer.Position));
    }

    [Fact]
    public void Blocks_end_at_one_mebibyte()
    {
        var buffer = new ByteBuffer();
        buffer.WriteData(new byte[ByteBuffer.maxDataLength]);
        Assert.Equal(ByteBuffer.maxDataLength, buffer.ReadData()!.Length);
        // The oversized block can be written; the limit is applied on reading.
        buffer.WriteData(new byte[ByteBuffer.maxDataLength + 1]);
        Assert.EndsWith(" readData, data overflow:1048577", Assert.Throws<InvalidDataException>(buffer.ReadData).Message);
    }

    [Fact]
    public void Blocks_move_between_buffers()
    {
        var (source, target, copy) = (new ByteBuffer([9, 1, 2, 3], 1, 3), new ByteBuffer(), new ByteBuffer(1));
        source.BytesWrite(target);
        Assert.Same(copy, copy.BytesRead(target));
        Assert.Equal([1, 2, 3], copy.ToArray());
        copy.ReadBytes(target, 40, 2);
        // The tuple is evaluated left to right, so Position is taken before ReadShort moves it.
        // The bytes 1 and 2 make 0x0102 = 258, hence 2 after the subtraction.
        Assert.Equal((42, 40, 2), (target.Top, target.Position, target.ReadShort() - 256));
    }

    private static void Fails(Action action, string message) =>
        Assert.Equal(message, Assert.Throws<InvalidDataException>(action).Message);
}
