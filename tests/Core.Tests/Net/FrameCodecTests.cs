/*
 * Pins the bytes of a frame and checks that two codecs with mirrored keys understand each other.
 * Pack builds the whole frame including its length; Unpack expects that length to have been read
 * already, hence the ReadInt before it.
 */
using System.Text;

namespace Core.Tests.Net;

public class FrameCodecTests
{
    /// <summary>
    /// After the length come two bytes of command (0x12345 keeps 2345), two of number (-2 is FFFE),
    /// one of flags and four more before the payload. That makes 9 for an empty payload and 12 for
    /// "abc". Scrambling adds 8 to the flags.
    /// </summary>
    [Theory]
    [InlineData("", 0x12345, false, "00000009" + "2345" + "FFFE" + "04" + "00000001")]
    [InlineData("abc", 100, true, "0000000C" + "0064" + "FFFE" + "0C" + "7F8C3722" + "30ABFD")]
    public void Frames_have_known_bytes(string payload, int command, bool isScrambled, string expected)
    {
        // The settings are static, so they are restored before the assertion can fail.
        var (mask, addends) = (NetSettings.ScramblerMask, NetSettings.ScramblerAddends);
        (NetSettings.ScramblerMask, NetSettings.ScramblerAddends) = (123459876, new int[8]);
        var frame = new FrameCodec(0, 0).Pack(Encoding.UTF8.GetBytes(payload), command, -2, isScrambled, true, false);
        (NetSettings.ScramblerMask, NetSettings.ScramblerAddends) = (mask, addends);
        Assert.Equal(expected, Convert.ToHexString(frame.ToArray()));
    }

    [Theory]
    [InlineData(63, 0)]
    [InlineData(64, 2)]
    [InlineData(100_000, 2)]
    public void Longer_payloads_travel_compressed(int length, int compressedFlag)
    {
        var (client, server) = (new FrameCodec(5, -9), new FrameCodec(-9, 5));
        var payload = Enumerable.Range(0, length).Select(i => (byte)(i / 3)).ToArray();
        for (var i = 0; i < 3; i++)
        {
            // The middle frame goes unscrambled, and the third must still be readable.
            var frame = client.Pack(payload, 7, i, i != 1, true, true);
            // The flags sit at index 8, after length, command and number.
            Assert.Equal(compressedFlag, frame.Read(8) & 2);
            frame.ReadInt();
            Assert.Equal(payload, server.Unpack(frame, out var command, out var number));
            Assert.Equal((7, i), (command, number));
        }
    }

    [Fact]
    public void Small_frame_cannot_inflate_without_end()
    {
        // Equal bytes compress to a small frame that would inflate to one byte above the limit.
        var frame = new FrameCodec(0, 0).Pack(new byte[NetSettings.MaxInflatedLength + 1], 1, 1, false, false, true);
        frame.ReadInt();
        Assert.Throws<InvalidDataException>(() => new FrameCodec(0, 0).Unpack(frame, out _, out _));
    }
}
