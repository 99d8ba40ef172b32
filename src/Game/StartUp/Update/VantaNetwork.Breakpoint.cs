using System.Collections;
using System.Net;

namespace VantaSpace;

/// <summary>A download in pieces that goes on behind what is already there.</summary>
public sealed partial class VantaNetwork
{
    private const long loadedBytes = 1 << 20;
    private const float SecondsBetweenLooks = 0.1f;

    /// <summary>Asks the caller for the next piece, with the same arguments.</summary>
    public delegate void OnContinue(string loadPath, string savePath, OnProgress? onProgress, OnSuc? onSuc, OnError? onError, OnContinue? onContinue);

    public void DownloadBreakpoint(string loadPath, string savePath, OnProgress? onProgress, OnSuc? onSuc, OnError? onError, OnContinue? onContinue) =>
        StartRoutine(BreakpointResume(loadPath, savePath, onProgress, onSuc, onError, onContinue));

    private static IEnumerator BreakpointResume(
        string loadPath, string savePath, OnProgress? onProgress, OnSuc? onSuc, OnError? onError, OnContinue? onContinue)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(savePath))!);
        using var head = new HttpRequest("HEAD", loadPath);
        head.Send();
        yield return head;
        if (head.Error is not null)
        {
            Log.e("获取不到资源文件");
            yield break;
        }
        var totalLength = LengthOf(head);

        using var file = new FileStream(savePath, FileMode.OpenOrCreate, FileAccess.Write);
        var fileLength = file.Seek(0, SeekOrigin.End);
        if (fileLength >= totalLength)
        {
            file.Close();
            Succeed(savePath, onSuc);
            yield break;
        }

        using var request = new HttpRequest("GET", loadPath);
        request.SetHeader("Range", $"bytes={fileLength}-");
        request.Send();
        while (!request.IsDone)
        {
            var received = request.Received;
            onProgress?.Invoke(fileLength + received, totalLength);
            if (received >= loadedBytes) break;
            yield return Wait.RealSeconds(SecondsBetweenLooks);
        }
        if (request is { IsDone: true, Error: not null }) yield break;

        var isWhole = request.IsDone;
        Keep(request, file);
        file.Close();
        if (isWhole) Succeed(savePath, onSuc);
        else onContinue?.Invoke(loadPath, savePath, onProgress, onSuc, onError, onContinue);
    }

    /// <summary>A server that ignored the range sends the file from its beginning.</summary>
    private static void Keep(HttpRequest request, FileStream file)
    {
        if (request.Status != (int)HttpStatusCode.PartialContent) file.SetLength(0);
        file.Write(request.Data);
    }

    private static void Succeed(string savePath, OnSuc? onSuc)
    {
        Log.i("下载成功" + savePath);
        onSuc?.Invoke(savePath);
    }
}
