/*
 * Shows full-screen films from one sleeping template node. CreateTemplate loads that template
 * asynchronously; requests that come in meanwhile stay in waiting and are started when it arrives
 * or ended when it fails. Films are tracked in films, the current one in CurCtrl and ready ones in
 * PreloadQueue, and Forget takes a controller out of all three. The playback calls go to CurCtrl
 * and do nothing without one. Apart from this, SingleLoadABClip takes a film straight from a
 * bundle and keeps the bundle under an id until Dispose.
 */
using System.Collections;

namespace Game.Story.Films;

/// <summary>Films over the whole screen. The last one that was started is the one that is paused, skipped and closed.</summary>
public sealed partial class VideoManager : ComponentSingleton<VideoManager>
{
    private const string TemplatePath = "UI/Common/Video/VideoCtrl", LayerPath = "UIRoot/VideoLayer";

    private readonly Dictionary<long, Bundle> CacheSingleAB = new(10);
    private readonly List<VideoCtrl> films = [];
    private long SingleRefID = -1;
    private bool isLoadingTemplate;

    /// <summary>Films that are ready and wait, by their paths.</summary>
    public Dictionary<string, VideoCtrl> PreloadQueue { get; private set; } = [];

    /// <summary>Asleep; each film gets a copy.</summary>
    public Node? VideoCtrlTemplate { get; private set; }
    public Node? VideoLayer { get; private set; }
    /// <summary>
    /// A controller that compares equal to null although a reference is still held is handed out as
    /// a real null, because the ?. of the callers tests only the reference.
    /// </summary>
    public VideoCtrl? CurCtrl { get => field == null ? null : field; internal set; }

    /// <summary>At the start; after <see cref="Dispose"/> the next film does it.</summary>
    public void CreateTemplate()
    {
        // A second call while the template loads, or once it is there, must not replace
        // PreloadQueue or load another copy.
        if (isLoadingTemplate || VideoCtrlTemplate != null) return;
        isLoadingTemplate = true;
        PreloadQueue = [];
        VideoLayer = Scene.Find(LayerPath);
        ResourceManager.Instance.LoadTemplateInstance(TemplatePath, made =>
        {
            // Dispose clears isLoadingTemplate, so a template that arrives after it is destroyed
            // here instead of being kept by a disposed manager.
            if (this == null || !isLoadingTemplate)
            {
                if (made != null) made.Destroy();
                return;
            }
            isLoadingTemplate = false;
            if (made == null)
            {
                foreach (var request in waiting) Log.Error("videomanager初始化失败 ", request.Path);
                EndWaiting();
                return;
            }
            made.Transform.SetParent(VideoLayer != null ? VideoLayer.Transform : null, keepWorld: false);
            (made.Transform.LocalScale, made.Transform.LocalPosition) = (Vector3.One, Vector3.Zero);
            if (made.Transform is UiRect rect) (rect.OffsetMin, rect.OffsetMax) = (Vector2.Zero, Vector2.Zero);
            made.Active = false;
            VideoCtrlTemplate = made;
            made.GetOrAdd<VideoCtrl>();
            if (Log.IsDebug()) Log.Info("videomanager初始化成功");
            StartWaiting();
        });
    }

    public void EndByFrame(Action action, int frame) => CurCtrl?.EndByFrame(action, frame);
    public void PauseVideo() => CurCtrl?.PauseVideo();
    public void ContinuePlay() => CurCtrl?.ContinuePlay(false);
    public void ShowSkipBtn(bool isShow) => CurCtrl?.ShowSkipBtn(isShow);

    /// <summary>Also one that has not got so far as to have a controller.</summary>
    public void CloseVideo()
    {
        // A film still waiting for the template was asked for later than the one on screen, so it
        // is closed first: it leaves the list and its End runs. Preloads are passed over, as
        // nobody is watching them.
        if (waiting.FindLast(static request => !request.IsPreload) is not { } latest)
        {
            CurCtrl?.CloseVideo();
            return;
        }
        waiting.Remove(latest);
        latest.End?.Invoke();
    }

    /// <summary>The back key does what the skip button offers.</summary>
    public void EscCloseVideo()
    {
        if (CurCtrl is { isShowSkip: true, IsSkipOffered: true } shown) shown.CloseVideo();
    }

    public void SetSpeed(float speed)
    {
        if (CurCtrl?.vp is { } player) player.Speed = speed;
    }

    public void SetVideoVolMute(bool set)
    {
        if (CurCtrl?.vp is { } player) player.Muted = set;
    }

    public void ClearCurCtrl() => CurCtrl = null;

    public void RemovePreloadQueue(string videoPath) => PreloadQueue.Remove(videoPath);

    /// <summary>
    /// References are compared because a newer film may already be the current one, or be queued
    /// under the same path; the end of an older film must leave that entry alone.
    /// </summary>
    internal void Forget(VideoCtrl film)
    {
        films.Remove(film);
        if (ReferenceEquals(CurCtrl, film)) ClearCurCtrl();
        if (ReferenceEquals(PreloadQueue.GetValueOrDefault(film.VideoName), film)) RemovePreloadQueue(film.VideoName);
    }

    public override void Dispose()
    {
        base.Dispose();
        if (VideoCtrlTemplate != null) VideoCtrlTemplate.Destroy();
        (VideoCtrlTemplate, isLoadingTemplate) = (null, false);
        EndWaiting();
        // Closing a film can lead to Forget, which shortens films, so the loop runs over a copy.
        // The bundles come after this because closing them also destroys the assets the films were
        // taken from.
        foreach (var film in films.ToArray()) film.CloseVideo();
        foreach (var bundle in CacheSingleAB.Values) bundle.Close(destroyAssets: true);
        CacheSingleAB.Clear();
    }

    /// <summary>
    /// Ids run -1, -2, -3 and so on, which keeps 0 free for a load that failed.
    /// </summary>
    public long GetSingleNewRefID() => SingleRefID--;

    /// <summary>A routine that takes a film straight out of its bundle. The bundle stays open until the manager is disposed.</summary>
    public IEnumerator SingleLoadABClip(string videoPath, Action<Film?, long>? callback)
    {
        // The file is looked up in lower case, while the asset name comes from the path as it was
        // given.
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
            // This bundle never gets into CacheSingleAB, so Dispose would not reach it and it has
            // to be closed here.
            bundle.Close(destroyAssets: true);
            callback?.Invoke(null, 0);
            yield break;
        }
        var id = GetSingleNewRefID();
        CacheSingleAB[id] = bundle;
        callback?.Invoke(film, id);
    }
}
