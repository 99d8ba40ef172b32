namespace SampleServer.Files;

/// <param name="Path">Unescaped, with the first slash.</param>
/// <param name="Range">As the header has it, or nothing.</param>
public sealed record FileRequest(string Method, string Path, string Range);
