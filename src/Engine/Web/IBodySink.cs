namespace Engine.Web;

/// <summary>Where the body of an answer goes. Called by the thread that reads it.</summary>
internal interface IBodySink
{
    void Begin(long length);
    void Write(ReadOnlySpan<byte> piece);
    void End(bool isWhole);
}
