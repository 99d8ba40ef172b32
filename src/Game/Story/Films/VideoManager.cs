using System.Collections;

namespace Game.Story.Films;

/// <summary>Films over the whole screen. The last one that was started is the one that is paused, skipped and closed.</summary>
public sealed partial class VideoManager : ComponentSingleton<VideoManager>
{
    private const string TemplatePath = "UI/Common/Video/VideoCtrl", LayerPath = "UIRoot/VideoLayer";

    private readonly Dictionary<long, Bundle> CacheSingleAB = new(10);
    private long SingleRefID = -1;

    /// <summary>Films that are ready and wait, by their paths.</summary>
    public Dictionary<string, VideoCtrl> PreloadQueue { get; private set; } = [];

    /// <summary>Asleep; each film gets a copy.</summary>
    public Node? VideoCtrlTemplate { get; private set; }
    public Node? VideoLayer { get; private set; }
    public VideoCtrl? CurCtrl { get; internal set; }

    private VideoCtrl? Current => CurCtrl == null ? null : CurCtrl;

    /// <summary>At the start; after <see cref="Dispose"/> the next film does it.</summary>
    public void CreateTemplate() => CreateTemplate(null);

    private void CreateTemplate(Action? done)
    {
        PreloadQueue = [];
        VideoLayer = Scene.Find(LayerPath);
        FPoolManager.Instance.LoadObjectFromPool(TemplatePath, Transform, (_, made) =>
        {
            if (made == null) return;
            made.SetParent(VideoLayer != null ? VideoLayer.Transform : null, keepWorld: false);
            (made.LocalScale, made.LocalPosition) = (Vector3.One, Vector3.Zero);
            if (made is UiRect rect) (rect.OffsetMin, rect.OffsetMax) = (Vector2.Zero, Vector2.Zero);
            made.Node.Active = false;
            VideoCtrlTemplate = made.Node;
            made.Node.GetOrAdd<VideoCtrl>();
            if (Log.IsDebug()) Log.Info("videomanager初始化成功");
            done?.Invoke();
        });
    }

    public void EndByFrame(Action action, int frame) => Current?.EndByFrame(action, frame);
    public void PauseVideo() => Current?.PauseVideo();
    public void ContinuePlay() => Current?.ContinuePlay(false);
    public void CloseVideo() => Current?.CloseVideo();
    public void ShowSkipBtn(bool isShow) => Current?.ShowSkipBtn(isShow);

    /// <summary>The back key does what the skip button offers.</summary>
    public void EscCloseVideo()
    {
        if (Current is { isShowSkip: true, IsSkipOffered: true } shown) shown.CloseVideo();
    }

    public void SetSpeed(float speed)
    {
        if (Current?.vp is { } player) player.Speed = speed;
    }

    public void SetVideoVolMute(bool set)
    {
        if (Current?.vp is { } player) player.Muted = set;
    }

    public void ClearCurCtrl() => CurCtrl = null;

    public void RemovePreloadQueue(string videoPath) => PreloadQueue.Remove(videoPath);

    public override void Dispose()
    {
        base.Dispose();
        CloseVideo();
        if (VideoCtrlTemplate != null) VideoCtrlTemplate.Destroy();
        VideoCtrlTemplate = null;
        foreach (var bundle in CacheSingleAB.Values) bundle.Close(destroyAssets: true);
        CacheSingleAB.Clear();
    }

    public long GetSingleNewRefID() => SingleRefID--;

    /// <summary>A routine that takes a film straight out of its bundle. The bundle stays open until the manager is disposed.</summary>
    public IEnumerator SingleLoadABClip(string videoPath, Action<Film?, long>? callback)
    {
        var file = PathManager.URL(videoPath.ToLowerInvariant() + ResourceManager.Config?.ASSETBUNDLE_SUFFIX_NAME);
        var name = ResourceManager.GetAssetName(videoPath);
        if (Log.IsDebug()) Log.Debug("LoadABClip:", file);
        var opening = Bundle.OpenAsync(file);
        while (!opening.IsDone) yield return null;
        if (opening.Result is not { } bundle)
        {
            if (Log.IsDebug()) Log.Error("ab视频加载失败:", file, ",name:", name);
            callback?.Invoke(null, 0);
            yield break;
        }
        if (bundle.Load<Film>(name) is not { } film)
        {
            if (Log.IsDebug()) Log.Error("clip视频加载失败:", file, ",name:", name);
            bundle.Close(destroyAssets: true);
            callback?.Invoke(null, 0);
            yield break;
        }
        var id = GetSingleNewRefID();
        CacheSingleAB[id] = bundle;
        callback?.Invoke(film, id);
    }
}
