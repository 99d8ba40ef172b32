/*
 * Carries one entry of a file list from the comparison to the workers, where retryCount is what it
 * may still fail; a retry goes into the queue as a new object with one less.
 */
namespace VantaSpace;

/// <summary>One file to fetch. Its local path tells it apart.</summary>
public sealed class DownloadBean(string url, string localPath, string md5, string name, long size, int retryCount = DownloadBean.DefaultRetries)
{
    public const int DefaultRetries = 3;

    public string url { get; set; } = url;
    public string localPath { get; set; } = localPath;
    public string md5 { get; set; } = md5;
    public string name { get; set; } = name;
    public long size { get; set; } = size;
    public int retryCount { get; set; } = retryCount;

    public override string ToString() => $"DownloadBean{{url='{url}', localPath='{localPath}', md5='{md5}', name='{name}', size={size}}}";
}
