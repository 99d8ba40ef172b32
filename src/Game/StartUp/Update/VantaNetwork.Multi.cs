namespace VantaSpace;

/// <summary>Turns the workers' state into calls back, one look each frame.</summary>
public sealed partial class VantaNetwork
{
    private readonly List<(DownloadManager Manager, DownloadTask Task)> downloadTasks = [];

    /// <summary>One at a time.</summary>
    public void MultiDownload(DownloadTask? downloadTask)
    {
        if (downloadTask is null) return;
        if (downloadTasks.Count > 0)
        {
            Log.e("当前已有下载任务，本次下载无效!");
            return;
        }
        var manager = new DownloadManager();
        downloadTasks.Add((manager, downloadTask));
        manager.Download(downloadTask);
        downloadTask.Ing?.Invoke(0, downloadTask.GetTotalSize(), 0, downloadTask.GetTotalCount(), 0);
    }

    protected override void OnUpdate()
    {
        for (var i = downloadTasks.Count - 1; i >= 0; i--) Look(downloadTasks[i].Task, i);
    }

    protected override void OnDestroy()
    {
        if (downloadTasks.Count == 0) return;
        foreach (var (manager, _) in downloadTasks) manager.StopDownload();
        downloadTasks.Clear();
        Log.e("OnDestroy 停止所有线程");
    }

    private void Look(DownloadTask task, int index)
    {
        if (task.isHaveFinishFileOperation()) task.operationFinishFile();
        if (task.IsSuc())
        {
            Log.i("下载成功");
            Leave(task, index);
            task.Suc?.Invoke(task.GetSaveDir());
            GC.Collect();
        }
        else if (task.IsError() || task.IsWebException())
        {
            Log.i("下载出错");
            Leave(task, index);
            task.Error?.Invoke(task.GetMsg());
        }
        else if (task.NeedCallback()) TellProgress(task);
    }

    /// <summary>Before the last call: it may throw, or begin the next download.</summary>
    private void Leave(DownloadTask task, int index)
    {
        task.SetCallbacked();
        downloadTasks.RemoveAt(index);
    }

    private static void TellProgress(DownloadTask task)
    {
        var size = task.GetDownloadedSize();
        task.Ing?.Invoke(size, task.GetTotalSize(), task.GetDownloadCount(), task.GetTotalCount(), Math.Max(0, task.GetSpeed()));
        task.SetLastCallbackSize(size);
        task.SetLastCallbackTimeStamp(VantaUtils.GetTimestamp());
    }
}
