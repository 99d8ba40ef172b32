using System.Collections;
using System.Net;
using System.Text;
using System.Text.Json;

namespace VantaSpace;

/// <summary>The update library's requests. All calls back come on the main thread.</summary>
[VantaResPathAttr("vanta_network")]
[VantaResTypeAttr(VantaResType.Node)]
public sealed partial class VantaNetwork : VantaSingleUI<VantaNetwork>
{
    private const int timeout = 30;
    /// <summary>Fewer within the timeout are as good as none; a slow line brings more.</summary>
    private const long LeastBytes = 100 * timeout;

    public delegate void OnSuc(string result);
    public delegate void OnError(string errorMsg);
    public delegate void OnProgress(long curSize, long totalSize);

    public void DoGet(string url, OnSuc? onSuc, OnError? onError, bool addCommon = false, long mostBytes = long.MaxValue)
    {
        if (HasNoUrl(url, onError)) return;
        Begin(Get(url, mostBytes, onSuc, onError), onError);
    }

    public void DoPost(string url, IDictionary<string, object>? paramsDic, OnSuc? onSuc, OnError? onError, bool addCommon = false)
    {
        if (HasNoUrl(url, onError)) return;
        Begin(Post(url, paramsDic, onSuc, onError), onError);
    }

    public void DoPostJson(string url, string jsonData, OnSuc? onSuc, OnError? onError) => DoPostJson(url, null, jsonData, onSuc, onError);

    public void DoPostJson(string url, IDictionary<string, object>? headerDict, string jsonData, OnSuc? onSuc, OnError? onError) =>
        Begin(PostJson(url, headerDict, jsonData, onSuc, onError), onError);

    public void DoDownload(string url, string path, OnProgress? onProgress, OnSuc? onSuc, OnError? onError, long mostBytes = long.MaxValue)
    {
        Log.i(url);
        Begin(Download(url, path, mostBytes, onProgress, onSuc, onError), onError);
    }

    public void UploadFile(string url, string filepath, OnSuc? onSuc, OnError? onError)
    {
        if (File.Exists(filepath)) StartRoutine(Upload(url, filepath, onSuc, onError));
        else onError?.Invoke("file not exists");
    }

    public void DoGetLocalFileContent(string filePath, OnSuc? onSuc) => StartRoutine(GetLocalFileContent(filePath, onSuc));

    public void ShowLoading(string title, bool mask) { }
    public void HideLoading() { }

    private static bool HasNoUrl(string url, OnError? onError)
    {
        if (!string.IsNullOrWhiteSpace(url)) return false;
        onError?.Invoke("url is null");
        return true;
    }

    private void Begin(IEnumerator routine, OnError? onError)
    {
        try
        {
            StartRoutine(routine);
        }
        catch (Exception e)
        {
            GameConsole.Error(e.ToString());
            onError?.Invoke(e.Message);
        }
    }

    private IEnumerator Get(string url, long mostBytes, OnSuc? onSuc, OnError? onError)
    {
        Log.i(url);
        using var request = new HttpRequest("GET", url) { TimeoutSeconds = timeout, MostBytes = mostBytes };
        request.Send();
        yield return request;
        HideLoading();
        Finish(request, onSuc, onError);
    }

    private IEnumerator Post(string url, IDictionary<string, object>? paramsDic, OnSuc? onSuc, OnError? onError)
    {
        Log.i("request url:" + url);
        using var request = new HttpRequest("POST", url) { TimeoutSeconds = timeout };
        request.SetForm((paramsDic ?? new Dictionary<string, object>()).Select(p => KeyValuePair.Create(p.Key, p.Value?.ToString() ?? "")));
        request.Send();
        Log.i("request request param:" + JsonSerializer.Serialize(paramsDic));
        yield return request;
        HideLoading();
        Finish(request, onSuc, onError);
    }

    private static IEnumerator PostJson(string url, IDictionary<string, object>? headerDict, string jsonData, OnSuc? onSuc, OnError? onError)
    {
        using var request = new HttpRequest("POST", url) { Body = Encoding.UTF8.GetBytes(jsonData) };
        request.SetHeader("Content-Type", "application/json;charset=utf-8");
        foreach (var (name, value) in headerDict ?? new Dictionary<string, object>()) request.SetHeader(name, value?.ToString() ?? "");
        request.Send();
        yield return request;
        Finish(request, onSuc, onError);
    }

    private static IEnumerator Upload(string url, string filepath, OnSuc? onSuc, OnError? onError)
    {
        using var request = new HttpRequest("POST", url) { Body = File.ReadAllBytes(filepath) };
        request.Send();
        yield return request;
        Finish(request, onSuc, onError);
    }

    private static IEnumerator GetLocalFileContent(string filePath, OnSuc? onSuc)
    {
        using var request = new HttpRequest("GET", filePath);
        request.Send();
        yield return request;
        var content = WebUtility.UrlEncode(request.Text);
        Log.i($"get {filePath} content:{content}");
        onSuc?.Invoke(content);
    }

    /// <summary>Waits as long as there is a network and enough comes.</summary>
    private static IEnumerator Download(string url, string path, long mostBytes, OnProgress? onProgress, OnSuc? onSuc, OnError? onError)
    {
        using var request = new HttpRequest("GET", url) { MostBytes = mostBytes };
        request.ToFile(path);
        request.Send();
        var (heard, silence) = (0L, 0f);
        while (!request.IsDone && silence < timeout && IsReachable(url))
        {
            if (request.Received > 0) onProgress?.Invoke(request.Received, LengthOf(request));
            yield return null;
            silence += Clock.RealDelta;
            if (request.Received - heard >= LeastBytes) (heard, silence) = (request.Received, 0);
        }
        if (request is { IsDone: true, Error: null })
        {
            onSuc?.Invoke(path);
            yield break;
        }
        var error = request.Error ?? (silence < timeout ? "no network" : $"next to nothing has come for {timeout} s");
        Log.i("file download failed:" + error);
        onError?.Invoke(error);
    }

    /// <summary>A server on this machine needs no network.</summary>
    private static bool IsReachable(string url) => VantaUtils.IsNetValide() || Uri.TryCreate(url, UriKind.Absolute, out var address) && address.IsLoopback;

    private static long LengthOf(HttpRequest request) => long.TryParse(request.GetHeader("Content-Length"), out var length) ? length : 0;

    private static void Finish(HttpRequest request, OnSuc? onSuc, OnError? onError)
    {
        if (request.Error is { } error)
        {
            Log.i(error);
            onError?.Invoke(error);
            return;
        }
        Log.i(request.Text);
        onSuc?.Invoke(request.Text);
    }
}
