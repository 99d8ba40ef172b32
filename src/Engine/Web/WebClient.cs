using System.Net;

namespace Engine.Web;

/// <summary>The one client behind all requests. Nothing is decompressed, redirects are followed.</summary>
internal static class WebClient
{
    private const int ConnectionsPerHost = 20;

    public static readonly HttpClient Shared = new(new SocketsHttpHandler
    {
        MaxConnectionsPerServer = ConnectionsPerHost,
        AutomaticDecompression = DecompressionMethods.None,
        UseCookies = false,
        Proxy = new OutwardProxy(),
    })
    { Timeout = Timeout.InfiniteTimeSpan };

    /// <summary>The innermost reason says the most: "Connection refused".</summary>
    public static string Reason(Exception error)
    {
        while (error.InnerException is { } inner) error = inner;
        return error.Message;
    }
}
