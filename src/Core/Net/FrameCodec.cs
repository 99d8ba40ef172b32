/*
 * Builds and reads protocol frames. Pack compresses, then checksums, then scrambles, and Unpack
 * goes back through these steps, led by the flags byte, which stays in clear. Each direction has
 * its own key state that steps once per scrambled frame, so both ends must handle these in the
 * same order without a gap. Pack and Unpack share no fields, so one thread may send while another
 * receives, but neither may overlap itself, as each reuses its buffers.
 */
using System.IO.Compression;

namespace TamselCore;

/// <summary>
/// Packs and reads the frames of the game-server protocol: length, command, request number, flags, checksum, payload.
/// A client sends with the first seed of the certify message and receives with the second; a server the other way round.
/// </summary>
public sealed class FrameCodec
{
    private const int ScrambledFlag = 8;
    private const int ChecksumFlag = 4;
    private const int CompressedFlag = 2;
    private const int HeaderLength = 9;
    private const int LengthWidth = 4;
    private const int ChecksumWidth = 4;
    /// <summary>
    /// Shorter payloads go out as they are, without the flag, even when compression is asked for.
    /// </summary>
    private const int ShortestCompressed = 64;

    private readonly int[] mSendPkCode;
    private readonly int[] mReceivePkCode;
    private readonly byte[] mNextSPkCode = new byte[32];
    private readonly byte[] mNextRPkCode = new byte[32];
    private readonly ByteBuffer mSendBuffer = new();
    private readonly MemoryStream mCompressMemoryBuffer = new();
    private readonly MemoryStream mDeCompressMemoryBuffer = new();

    public FrameCodec(int sendSeed, int receiveSeed)
    {
        mSendPkCode = PkCodeUtils.GetPkCode(sendSeed);
        mReceivePkCode = PkCodeUtils.GetPkCode(receiveSeed);
    }

    /// <summary>The frame stands in the buffer until the next one is packed.</summary>
    public ByteBuffer Pack(byte[]? payload, int cmd, int number, bool isCode, bool isCrc, bool isCompress)
    {
        payload ??= [];
        var flags = (isCode ? ScrambledFlag : 0) | (isCrc ? ChecksumFlag : 0);
        if (isCompress && payload.Length >= ShortestCompressed)
        {
            payload = Deflate(payload);
            flags |= CompressedFlag;
        }
        var checksumWidth = isCrc ? ChecksumWidth : 0;
        mSendBuffer.Clear();
        mSendBuffer.SetCapacity(HeaderLength + checksumWidth + payload.Length);
        // The length leaves out its own four bytes: 10 payload bytes with checksum give 9 - 4 + 4
        // + 10 = 19, in a frame of 23.
        mSendBuffer.WriteInt(HeaderLength - LengthWidth + checksumWidth + payload.Length);
        mSendBuffer.WriteShort(cmd);
        mSendBuffer.WriteShort(number);
        mSendBuffer.WriteByte(flags);
        // Covers the payload as it travels, after compression but before scrambling.
        if (isCrc) mSendBuffer.WriteInt(Adler32.Of(payload));
        mSendBuffer.WriteBytes(payload);
        if (isCode)
        {
            PkCodeUtils.NextPk(mSendPkCode, mNextSPkCode);
            PkCodeUtils.Code(mSendBuffer.GetArray(), HeaderLength, mSendBuffer.Top - HeaderLength, mNextSPkCode);
        }
        return mSendBuffer;
    }

    /// <summary>Reads a frame without its length. The checksum is passed over.</summary>
    public byte[] Unpack(ByteBuffer body, out int cmd, out int number)
    {
        cmd = body.ReadUnsignedShort();
        // Read as signed, so that request numbers such as -2 come back unchanged.
        number = body.ReadShort();
        var flags = body.ReadByte();
        if ((flags & ScrambledFlag) != 0)
        {
            PkCodeUtils.NextPk(mReceivePkCode, mNextRPkCode);
            // The mixing is an exclusive or, so the same call that scrambled the bytes restores
            // them.
            PkCodeUtils.Code(body.GetArray(), body.Position, body.Length(), mNextRPkCode);
        }
        if ((flags & ChecksumFlag) != 0) body.ReadInt();
        return (flags & CompressedFlag) != 0 ? Inflate(body) : body.ToArray();
    }

    private byte[] Deflate(byte[] payload)
    {
        mCompressMemoryBuffer.SetLength(0);
        // The stream must be closed before the result is taken, since its last bytes are written
        // only then; true keeps the memory stream open for reuse.
        using (var stream = new ZLibStream(mCompressMemoryBuffer, CompressionLevel.Optimal, true))
        {
            stream.Write(payload);
        }
        return mCompressMemoryBuffer.ToArray();
    }

    private byte[] Inflate(ByteBuffer body)
    {
        mDeCompressMemoryBuffer.SetLength(0);
        using var source = new MemoryStream(body.GetArray(), body.Position, body.Length());
        using var stream = new ZLibStream(source, CompressionMode.Decompress);
        Span<byte> piece = stackalloc byte[4096];
        for (int count; (count = stream.Read(piece)) > 0;)
        {
            // Checked before a piece is stored, as a small body can inflate hugely; in a
            // connection the exception ends the receive loop and closes the line.
            if (mDeCompressMemoryBuffer.Length + count > NetSettings.MaxInflatedLength)
            {
                throw new InvalidDataException("payload inflates beyond its limit");
            }
            mDeCompressMemoryBuffer.Write(piece[..count]);
        }
        return mDeCompressMemoryBuffer.ToArray();
    }
}
