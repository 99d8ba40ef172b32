namespace Engine.Web;

public sealed class HttpFailure(int status, string reason) : Exception(reason)
{
    /// <summary>0: no answer, or too late.</summary>
    public int Status { get; } = status;

    internal HttpRequestError? InnerReason { get; init; }
}
