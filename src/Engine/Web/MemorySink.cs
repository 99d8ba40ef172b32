/*
 * Gathers an answer's body in memory, up to 256 MiB. The reading thread appends while the game may
 * ask for a copy, so one lock guards the stream.
 */
namespace Engine.Web;

internal sealed class MemorySink : IBodySink
{
    private const int MostBytes = 256 << 20;
    private readonly Lock gate = new();
    private readonly MemoryStream content = new();

    public void Begin(long length)
    {
        // Refuses an announced length before reading; an unknown one comes as 0 and is checked
        // piece by piece in Write.
        Check(length);
        // A request that is sent again starts empty.
        lock (gate) content.SetLength(0);
    }

    public void Write(ReadOnlySpan<byte> piece)
    {
        lock (gate)
        {
            Check(content.Length + piece.Length);
            content.Write(piece);
        }
    }

    public void End(bool isWhole) { }

    public byte[] ToArray()
    {
        lock (gate) return content.ToArray();
    }

    private static void Check(long length)
    {
        if (length > MostBytes) throw new InvalidDataException("The answer is too large for the memory");
    }
}
