namespace Game.Story.Films;

// Starting films, at once or prepared ahead.
public sealed partial class VideoManager
{
    /// <summary>The volume of the music setting.</summary>
    private const float MusicVolume = -1;

    /// <summary>A film that was prepared goes on with the volume, alpha and buttons that it was prepared with.</summary>
    public void Play(string videoPath, float volume = MusicVolume, Action? startAction = null, Action? endAction = null, bool isShowSkip = false, bool isLoop = false,
        bool isDontClose = false, float alpha = 1, int replace_bgm = 0, float delay_time = 0, Transform? setParent = null)
    {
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
        Copy(setParent, endAction, node =>
        {
            if (Log.IsDebug()) Log.Info("videomanager play播放视屏  ", videoPath);
            PlayToRoot(node, videoPath, volume, startAction, endAction, isShowSkip, isLoop, isDontClose, alpha, replace_bgm, delay_time);
        });
    }

    /// <summary>On a controller's node that is there already.</summary>
    public void PlayToRoot(Node node, string videoPath, float volume = MusicVolume, Action? startAction = null, Action? endAction = null, bool isShowSkip = false,
        bool isLoop = false, bool isDontClose = false, float alpha = 1, int replace_bgm = 0, float delay_time = 0)
    {
        var control = node.GetOrAdd<VideoCtrl>();
        control.Init();
        node.Active = true;
        CurCtrl = control;
        Load(control, videoPath, endAction, "videomanager  加载视屏成功  ", film =>
            control.Play(videoPath, film, volume, startAction, endAction, isShowSkip, isLoop, isDontClose, alpha, replace_bgm, delay_time, true));
    }

    /// <summary>Prepares a film that waits for <see cref="Play"/>. The end action tells when it is ready.</summary>
    public void Preload(string videoPath, float volume = MusicVolume, bool isShowSkip = false, bool isLoop = false, bool IsDontClose = false, float alpha = 1,
        int replace_bgm = 0, float delay_time = 0, Action? endAction = null, Transform? setParent = null)
    {
        if (PreloadQueue.ContainsKey(videoPath))
        {
            GameConsole.Error("已存在预处理视频");
            return;
        }
        if (Log.IsDebug()) Log.Debug(" videomanager开始预加载视屏  ", videoPath);
        Copy(setParent, endAction, node =>
        {
            var control = node.GetOrAdd<VideoCtrl>();
            control.Init();
            control.PreLoadEnd = endAction;
            Raise(node, -1);
            node.Active = true;
            PreloadQueue[videoPath] = control;
            Load(control, videoPath, endAction, " videomanager预加载AB资源 成功  ", film =>
                control.Play(videoPath, film, volume, null, null, isShowSkip, isLoop, IsDontClose, alpha, replace_bgm, delay_time, false));
        });
    }

    private static void Load(VideoCtrl control, string videoPath, Action? endAction, string done, Action<Film> play) =>
        ResourceManager.Instance.LoadVideoClip(PathManager.VideoURL(videoPath), (film, reference) =>
        {
            if (film == null)
            {
                if (Log.IsDebug()) Log.Error("VideoManger  加载 videoclip 为空 ", videoPath);
                endAction?.Invoke();
                return;
            }
            if (control == null)
            {
                reference?.Release();
                return;
            }
            if (Log.IsDebug()) Log.Info(done, videoPath);
            control.Keep(reference);
            play(film);
        });

    /// <summary>A new controller, or the end when the template cannot be copied.</summary>
    private void Copy(Transform? parent, Action? endAction, Action<Node> use)
    {
        if (VideoCtrlTemplate == null)
        {
            CreateTemplate(() => Copy(parent, endAction, use));
            return;
        }
        if (parent == null && VideoLayer != null) parent = VideoLayer.Transform;
        var node = VideoCtrlTemplate.Clone(parent);
        if (node.Get<TemplateAutoDestroy>() is { mRes: { } template } keeper)
        {
            keeper.AddRef(template);
            use(node);
            return;
        }
        if (Log.IsDebug()) Log.Error(" videomanager 克隆的当前不是预制体");
        endAction?.Invoke();
    }

    private static void Raise(Node node, int steps)
    {
        if (node.Get<Canvas>() is { } canvas) canvas.SortingOrder += steps;
    }
}
