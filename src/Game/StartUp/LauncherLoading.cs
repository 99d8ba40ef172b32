using System.Collections;

namespace Game.StartUp;

/// <summary>The loading window: leads from the hot update to the running scripts, which close it.</summary>
[OwnContentOnly]
public sealed partial class LauncherLoading : Component
{
    private const float LaunchProgress = 0.85f, Creep = 0.0005f, SecondsToClose = 0.5f;

    [NotStored] public bool isShowUpdateConfirm;

    private Label? progressTxt, progressValueText, resNum, speedNum;
    private Node? downBg, effect, content, content2;
    private Slider? progressSlider, hProgressSlider;
    private float currentProgress, targetProgress;
    private bool isDynamicUpdateOver;

    private static Launcher Launcher => Launcher.Inst;
    private static bool IsDebugging => Launcher.AppSetting_DEBUG;
    private static bool HasHost => Launcher.IsSDK || SDKManager.Inst.IsDynamicUpdateOpen;

    /// <summary>A fraction; all above 1 is a full bar.</summary>
    public void SetProgress(float progress) => targetProgress = progress;

    /// <summary>Once the pictures before it have gone.</summary>
    public void LauncherComplete() => StartRoutine(DelayRemove());

    protected override void OnCreate()
    {
        Launcher.loadingWin = this;
        Bind();
        downBg!.Active = false;
        progressTxt!.Text = Text("资源加载中,请稍后...", "資源加載中,請稍後...", "Loading ...");
        UpdateProgressBar(0);
        if (IsDebugging) GameConsole.Info("LauncherLoading Awake Over");
    }

    protected override void OnStart()
    {
        downBg!.Active = true;
        currentProgress = targetProgress = 0;
        UpdateProgressBar(0);
        isDynamicUpdateOver = false;
        if (!HasHost)
        {
            SDKManager.Inst.IsGetDynamicUpdatePath = true;
            StartRoutine(LaunchGame());
            return;
        }
        SDKManager.Inst.AddEvent(eSDKMngEvent.GetNewDynamicUrl, isGetNewDynamicUrl);
        SDKManager.Inst.SendMsg(SDKManager.GET_NEW_DYNSMIC_URL);
    }

    protected override void OnUpdate()
    {
        if (targetProgress == 0) return;
        if (currentProgress < targetProgress || targetProgress < LaunchProgress && totalDownSize > 0) currentProgress = targetProgress;
        else
        {
            currentProgress += Creep;
            targetProgress = currentProgress;
        }
        UpdateProgressBar(currentProgress);
    }

    protected override void OnDestroy()
    {
        VantaSpace.VantaSDK.RemoveListener(this);
        if (effect != null) effect.Destroy();
        Bundle.CollectUnused();
        SDKManager.Inst.RemoveEvent(eSDKMngEvent.ResUrl, IsGetResUrlFinish);
        SDKManager.Inst.RemoveEvent(eSDKMngEvent.GetNewDynamicUrl, isGetNewDynamicUrl);
    }

    private void Bind()
    {
        var root = Transform.Find("Canvas/Root")!;
        content = root.Find("content")!.Node;
        content2 = root.Find("content2")!.Node;
        downBg = root.Find("content/downBg")!.Node;
        effect = root.Find("content/Bar/BarShow/image")?.Node;
        progressTxt = Part<Label>("content/Tips/TipsText");
        progressSlider = Part<Slider>("content/downBg/@_slider_process");
        progressValueText = Part<Label>("content/downBg/fx_c_loading01_effect/progressNum");
        hProgressSlider = Part<Slider>("content2/process/@_slider_process");
        resNum = Part<Label>("content2/downBg/@_obj_resUp/@_lumotext_resNum");
        speedNum = Part<Label>("content2/downBg/@_obj_speed/@_lumotext_speedNum");
        SetLabel("content2/downBg/@_obj_speed", "下载速度：", "下載速度：", "Speed: ");
        SetLabel("content2/downBg/@_obj_unZip", "正在解压文件：", "正在解壓文件：", "Unpacking: ");
        SetLabel("content2/downBg/@_obj_resUp", "资源更新：", "資源更新：", "Update: ");
        SetLabel("content2/downBg/tip", "更新过程中请不要关闭界面", "更新過程中請不要關閉界面", "Please keep the game open");

        T Part<T>(string path) where T : Component =>
            root.Find(path)?.Node.Get<T>() ?? throw new InvalidOperationException($"The loading window has no {typeof(T).Name} at {path}");

        void SetLabel(string path, string simplified, string traditional, string english) => Part<Label>(path).Text = Text(simplified, traditional, english);
    }

    private static string Text(string simplified, string traditional, string english) =>
        Lang.IsEnglish ? english : Launcher.IsOverseas ? traditional : simplified;

    private void UpdateProgressBar(float progress)
    {
        progress = Math.Clamp(progress, 0, 1);
        progressSlider!.Value = progress;
        progressValueText!.Text = (progress * 100).ToString("F0");
        if (effect != null) effect.Transform.LocalPosition = new(progress * progressSlider.UiRect.Rect.Right, 0, 0);
    }

    /// <summary>Once for each window.</summary>
    private IEnumerator LaunchGame()
    {
        if (isDynamicUpdateOver) yield break;
        isDynamicUpdateOver = true;
        SetProgress(LaunchProgress);
        yield return null;
        (Scene.Find("Main") ?? new Node("Main") { Persistent = true }).Add<Main>();
        Main.Inst.SetUsedAssetBundle(Launcher.UsedAssetBundle);
        ConfigManager.Instance.AllowBinary = Launcher.allowBinary;
        if (IsDebugging) GameConsole.Info("LauncherLoading LaunchGame Over");
    }

    private IEnumerator DelayRemove()
    {
        yield return Wait.Seconds(SecondsToClose);
        while (!Launcher.IsShowSplashOver) yield return null;
        StopRoutines();
        Node.DestroyNow();
    }
}
