/*
 * Hands each piece of an answer's body to a callback through FrameLoop.Post and keeps nothing
 * itself.
 */
namespace Engine.Web;

internal sealed class ChunkSink(Action<ReadOnlyMemory<byte>> call) : IBodySink
{
    public void Begin(long length) { }

    public void Write(ReadOnlySpan<byte> piece)
    {
        // A span cannot outlive this call, and the reader fills the same buffer again, so the
        // posted callback gets its own copy.
        var copy = piece.ToArray();
        FrameLoop.Post(() => call(copy));
    }

    public void End(bool isWhole) { }
}
