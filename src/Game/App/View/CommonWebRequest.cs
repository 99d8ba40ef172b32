using System.Collections;
using System.Text;

namespace Game.App.View;

/// <summary>JSON requests of the scripts. Only an answer with status 200 reaches them.</summary>
[OwnContentOnly]
public sealed class CommonWebRequest : Component
{
    public const string Get = "Get";
    public const string Post = "Post";
    public const string HeadContentType = "Content-Type";
    public const string HeadValue = "application/json";
    public const string HeadAuthToken = "Auth-Token";

    private const float PollSeconds = 0.02f;
    private const int MostPolls = 500;

    /// <summary>Address and body of an answer.</summary>
    public static CallBack<string, string>? CallLuaGet, CallLuaPost;

    public static CommonWebRequest Inst { get; private set; } = null!;

    public void CommonWebRequestGet(string url, string? token) => StartRoutine(GetRequest(url, token));

    public void CommonWebRequestPost(string url, string jsonData, string? token) => StartRoutine(PostRequest(url, Encoding.UTF8.GetBytes(jsonData), token));

    /// <summary>Polled in game time, and given up after ten seconds of it.</summary>
    public IEnumerator GetRequest(string url, string? token)
    {
        using var request = Send(Get, url, null, token);
        for (var polls = 0; !request.IsDone; polls++)
        {
            if (polls == MostPolls)
            {
                GameConsole.Info("GetRequest time out" + MostPolls * PollSeconds);
                yield break;
            }
            yield return Wait.Seconds(PollSeconds);
        }
        Log.Debug(request.Status.ToString());
        if (request.Status == 200) CallLuaGet?.Invoke(url, request.Text);
    }

    public IEnumerator PostRequest(string url, byte[]? postBytes, string? token)
    {
        using var request = Send(Post, url, postBytes, token);
        yield return request;
        GameConsole.Info(request.Status.ToString());
        if (request.Status == 200 && CallLuaPost is { } answer) answer(url, request.Text);
        else Log.Debug(request.Status.ToString());
    }

    protected override void OnCreate() => Inst = this;

    private static HttpRequest Send(string method, string url, byte[]? body, string? token)
    {
        var request = new HttpRequest(method, ScriptFences.ToRequest(url)) { Body = body };
        request.SetHeader(HeadContentType, HeadValue);
        if (token is not null) request.SetHeader(HeadAuthToken, token);
        request.Send();
        return request;
    }
}
