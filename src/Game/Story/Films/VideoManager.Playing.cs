namespace Game.Story.Films;

// Starting films, at once or prepared ahead.
public sealed partial class VideoManager
{
    /// <summary>The volume of the music setting.</summary>
    private const float MusicVolume = -1;

    private readonly List<Request> waiting = [];

    /// <summary>A film that was prepared goes on with the volume, alpha and buttons that it was prepared with.</summary>
    public void Play(string videoPath, float volume = MusicVolume, Action? startAction = null, Action? endAction = null, bool isShowSkip = false, bool isLoop = false,
        bool isDontClose = false, float alpha = 1, int replace_bgm = 0, float delay_time = 0, Transform? setParent = null)
    {
        if (VideoCtrlTemplate == null)
        {
            Wait(new(videoPath, Again, endAction, IsPreload: false));
            return;
        }
        if (PreloadQueue.Remove(videoPath, out var ready) && ready != null)
        {
            CurCtrl = ready;
            Raise(ready.Node, 2);
            ready.UpdateEvent(startAction, endAction);
            ready.isPlay = true;
            ready.ContinuePlay(true);
            if (Log.IsDebug()) Log.Info("videomanager  play预加载视屏  ", videoPath);
            return;
        }
        if (Copy(VideoCtrlTemplate, setParent, videoPath, endAction) is not { } node) return;
        if (Log.IsDebug()) Log.Info("videomanager play播放视屏  ", videoPath);
        PlayToRoot(node, videoPath, volume, startAction, endAction, isShowSkip, isLoop, isDontClose, alpha, replace_bgm, delay_time);

        void Again() => Play(videoPath, volume, startAction, endAction, isShowSkip, isLoop, isDontClose, alpha, replace_bgm, delay_time, setParent);
    }

    /// <summary>On a controller's node that is there already.</summary>
    public void PlayToRoot(Node node, string videoPath, float volume = MusicVolume, Action? startAction = null, Action? endAction = null, bool isShowSkip = false,
        bool isLoop = false, bool isDontClose = false, float alpha = 1, int replace_bgm = 0, float delay_time = 0)
    {
        var control = Bind(node, videoPath);
        var last = control.endAction;
        control.UpdateEvent(startAction, endAction);
        control.isPlay = true;
        CurCtrl = control;
        // another film may still have been on it
        last?.Invoke();
        Load(control, videoPath, "videomanager  加载视屏成功  ", volume, isShowSkip, isLoop, isDontClose, alpha, replace_bgm, delay_time);
    }

    /// <summary>Prepares a film that waits for <see cref="Play"/>. The end action tells when it is ready, or that it never will be.</summary>
    public void Preload(string videoPath, float volume = MusicVolume, bool isShowSkip = false, bool isLoop = false, bool IsDontClose = false, float alpha = 1,
        int replace_bgm = 0, float delay_time = 0, Action? endAction = null, Transform? setParent = null)
    {
        if (PreloadQueue.ContainsKey(videoPath))
        {
            GameConsole.Error("已存在预处理视频");
            return;
        }
        if (VideoCtrlTemplate == null)
        {
            Wait(new(videoPath, Again, endAction, IsPreload: true));
            return;
        }
        if (Log.IsDebug()) Log.Debug(" videomanager开始预加载视屏  ", videoPath);
        if (Copy(VideoCtrlTemplate, setParent, videoPath, endAction) is not { } node) return;
        Raise(node, -1);
        var control = PreloadQueue[videoPath] = Bind(node, videoPath);
        control.PreLoadEnd = endAction;
        Load(control, videoPath, " videomanager预加载AB资源 成功  ", volume, isShowSkip, isLoop, IsDontClose, alpha, replace_bgm, delay_time);

        void Again() => Preload(videoPath, volume, isShowSkip, isLoop, IsDontClose, alpha, replace_bgm, delay_time, endAction, setParent);
    }

    private VideoCtrl Bind(Node node, string videoPath)
    {
        var control = node.GetOrAdd<VideoCtrl>();
        control.Init();
        control.VideoName = videoPath;
        if (!films.Contains(control)) films.Add(control);
        node.Active = true;
        return control;
    }

    /// <summary>Whoever asks for the film in the meantime decides whether it plays, and who hears of it.</summary>
    private static void Load(VideoCtrl control, string videoPath, string done, float volume, bool isShowSkip, bool isLoop, bool isDontClose, float alpha, int replace_bgm,
        float delay_time) => ResourceManager.Instance.LoadVideoClip(PathManager.VideoURL(videoPath), (film, reference) =>
        {
            if (control == null || control.IsClosed || control.VideoName != videoPath)
            {
                reference?.Release();
                return;
            }
            if (film == null)
            {
                Log.Error("VideoManger  加载 videoclip 为空 ", videoPath);
                control.CloseVideo();
                return;
            }
            if (Log.IsDebug()) Log.Info(done, videoPath);
            control.Keep(reference);
            control.Play(videoPath, film, volume, control.startAction, control.endAction, isShowSkip, isLoop, isDontClose, alpha, replace_bgm, delay_time, control.isPlay);
        });

    /// <summary>Null, and the end of the film, when the template cannot be copied.</summary>
    private Node? Copy(Node source, Transform? parent, string videoPath, Action? endAction)
    {
        if (parent == null && VideoLayer != null) parent = VideoLayer.Transform;
        var node = source.Clone(parent);
        if (node.Get<TemplateAutoDestroy>() is { mRes: { } template } keeper)
        {
            keeper.AddRef(template);
            return node;
        }
        Log.Error(" videomanager 克隆的当前不是预制体 ", videoPath);
        node.Destroy();
        endAction?.Invoke();
        return null;
    }

    /// <summary>Until the template is there; in the order of the calls.</summary>
    private void Wait(Request request)
    {
        waiting.Add(request);
        CreateTemplate();
    }

    private void StartWaiting()
    {
        Request[] due = [.. waiting];
        waiting.Clear();
        foreach (var request in due) request.Start();
    }

    private void EndWaiting()
    {
        Request[] ended = [.. waiting];
        waiting.Clear();
        foreach (var request in ended) request.End?.Invoke();
    }

    private static void Raise(Node node, int steps)
    {
        if (node.Get<Canvas>() is { } canvas) canvas.SortingOrder += steps;
    }

    private sealed record Request(string Path, Action Start, Action? End, bool IsPreload);
}
