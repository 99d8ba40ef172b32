namespace Game.Story.Films;

/// <summary>One film with its picture, background and skip button. It closes by itself, also when the film gets stuck.</summary>
public sealed partial class VideoCtrl : Component
{
    private const string OpeningMovie = "duskhollow_open_movie";
    private const int PictureWidth = 1560, PictureHeight = 720, PausesMusic = 1, IsSilent = 2;
    private const float MusicVolume = -1, MusicReturn = 0.2f, OpeningFadeAfter = 14, OpeningFade = 2;

    private LumoRawImage? videoImage, bgImage;
    private LumoButton? skipBtn;
    private RenderTarget? texture;
    private ResRef? resRef;
    private int instanceId, Replace_bgm, endFrameValue;
    private bool isLoop, isDontClose, isPaused;
    private Action? endFrameAction;
    private float delayTime;

    public FilmPlayer? vp { get => field == null ? null : field; private set; }
    public bool isShowSkip { get; private set; }

    internal Action? startAction, endAction;

    /// <summary>False while a prepared film waits.</summary>
    internal bool isPlay { get; set; }
    internal string VideoName { get; set; } = "";
    internal bool IsClosed { get; private set; }
    internal Action? PreLoadEnd { get; set; }
    internal bool IsSkipOffered => skipBtn != null && skipBtn.Node.Active;

    public void Init()
    {
        vp = Find<FilmPlayer>("DisplayImage");
        videoImage = Find<LumoRawImage>("DisplayImage");
        skipBtn = Find<LumoButton>("skip");
        bgImage = Find<LumoRawImage>("bg");
    }

    public void UpdateEvent(Action? startAction, Action? endAction) => (this.startAction, this.endAction) = (startAction, endAction);

    public void Play(string videoPath, Film clip, float volume, Action? startAction, Action? endAction, bool isShowSkip, bool isLoop, bool isDontClose, float alpha,
        int replace_bgm, float delayTime, bool isPlay)
    {
        if (Log.IsDebug()) Log.Debug("调用播放接口", videoPath);
        if (vp == null)
        {
            OnError("no FilmPlayer on DisplayImage");
            return;
        }
        (VideoName, Replace_bgm, this.delayTime) = (videoPath, replace_bgm, delayTime);
        (this.isShowSkip, this.isLoop, this.isDontClose, this.isPlay) = (isShowSkip, isLoop, isDontClose, isPlay);
        UpdateEvent(startAction, endAction);
        vp.Volume = volume == MusicVolume ? AudioManager.Instance.MusicVolume : volume;
        if (isPlay) TakeOverMusic();
        instanceId = Node.InstanceId;
        texture = RenderToTextureManager.Inst.CreateRenderTexture(instanceId, PictureWidth, PictureHeight) as RenderTarget;
        if (videoImage != null) (videoImage.Texture, videoImage.Alpha) = (texture, alpha);
        (vp.Loop, vp.Target) = (isLoop, texture);
        Listen(vp);
        vp.Film = clip;
        vp.Prepare();
    }

    public void ShowSkipBtn(bool isShow)
    {
        if (skipBtn != null) skipBtn.Node.Active = isShow;
    }

    public void PauseVideo()
    {
        if (Log.IsDebug()) Log.Debug("暂停播放  ", VideoName);
        if (vp is not { } player) return;
        // one that is over stands still by itself
        isPaused |= player.IsPlaying || player.Time == 0;
        player.Pause();
    }

    public void ContinuePlay(bool isPreload)
    {
        if (Log.IsDebug()) Log.Debug("继续播放 ", VideoName);
        isPaused = false;
        if (vp is not { IsPlaying: false } player) return;
        player.Play();
        if (isPreload) TakeOverMusic();
    }

    /// <summary>Calls once, when that picture or a later one is shown.</summary>
    public void EndByFrame(Action action, int frame) => (endFrameAction, endFrameValue) = (action, frame);

    public void CloseVideo()
    {
        videoTime = NeverStartedPatience;
        Dispose();
    }

    public void Dispose()
    {
        if (IsClosed) return;
        if (Log.IsDebug()) Log.Debug("视频关闭");
        IsClosed = true;
        if (VideoManager.Existing is { } manager) manager.Forget(this);
        if (vp != null) vp.Stop();
        ReleaseTexture();
        resRef?.Release();
        resRef = null;
        if (VideoName == OpeningMovie)
        {
            if (bgImage != null) bgImage.Node.Active = true;
            if (videoImage != null) videoImage.Alpha = 1;
        }
        if (this != null)
        {
            // the picture has nothing more to show
            Node.Active = false;
            Node.Destroy();
        }
        if (Replace_bgm == PausesMusic && AudioManager.Existing is { } audio)
        {
            audio.ZeroContinueMusic();
            audio.FadeInMusic(MusicReturn, null);
        }
        (endFrameAction, endFrameValue) = (null, 0);
        TellReady();
        Once(ref endAction);
    }

    internal void Keep(ResRef? reference)
    {
        resRef?.Release();
        resRef = reference;
    }

    protected override void OnDestroy()
    {
        // The game is over: nobody goes on from here.
        if (Application.IsQuitting) PreLoadEnd = endAction = null;
        Dispose();
    }

    private T? Find<T>(string child) where T : Component => Transform.Find(child)?.Node.Get<T>();

    private void TakeOverMusic()
    {
        if (Replace_bgm == PausesMusic) AudioManager.Instance.PauseMusic();
        else if (Replace_bgm == IsSilent && vp != null) vp.Volume = 0;
    }

    private void ReleaseTexture()
    {
        if (instanceId == 0) return;
        RenderToTextureManager.Inst.ReleaseRT(instanceId);
        instanceId = 0;
        texture = null;
        if (videoImage != null) videoImage.Texture = null;
        if (vp != null) vp.Target = null;
    }

    private static void Once(ref Action? action)
    {
        var call = action;
        action = null;
        call?.Invoke();
    }
}
