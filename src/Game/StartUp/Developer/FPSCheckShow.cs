namespace Game.StartUp.Developer;

/// <summary>Shows the frame rate, averages it over a test, and keeps a picture of each slow moment of one.</summary>
public sealed class FPSCheckShow : Component, IOverlayDrawer
{
    private const float SlowFps = 20, SecondsBetweenPictures = 0.5f;

    private static readonly OverlayStyle Line = new(40, new Color(1, 0, 0)), ButtonLook = new(30, Size: new(200, 80));

    private readonly FpsInfo fpsInfo = new(0.5f);
    private readonly List<float> openAllFps = [];
    private string stringFpsInfo = "", state = "", pjFps = "";
    private bool isStart;
    private double lastTime;

    public void OnOverlay(Overlay ui)
    {
        ui.Label(stringFpsInfo, new(0, 0, 100, 100), Line);
        ui.Label(state, new(0, 60, 100, 100), Line);
        ui.Label(pjFps, new(0, 120, 100, 100), Line);
        ui.Space(180);
        if (ui.Button("开始测试fps", style: ButtonLook)) Begin();
        if (ui.Button("结束测试fps", style: ButtonLook)) End();
    }

    protected override void OnUpdate()
    {
        fpsInfo.Update(Clock.Delta, Clock.RealDelta);
        stringFpsInfo = $"FPS:{fpsInfo.CurrentFps:F2}";
        state = isStart ? "测试开启中" : "测试关闭";
        if (!isStart) return;
        openAllFps.Add(fpsInfo.CurrentFps);
        var now = Clock.RealNow;
        if (fpsInfo.CurrentFps >= SlowFps || now - lastTime < SecondsBetweenPictures) return;
        lastTime = now;
        if (TextureUtil.GetInstance() is { } camera) camera.ScreenShotStart($"FPS-{fpsInfo.CurrentFps:F0}--Time-{DateTime.Now:yyyy-MM-dd_HH-mm-ss}.jpg");
    }

    private void Begin()
    {
        openAllFps.Clear();
        isStart = true;
        pjFps = "";
    }

    private void End()
    {
        isStart = false;
        pjFps = "平均帧率：" + openAllFps.Sum() / openAllFps.Count;
        openAllFps.Clear();
    }
}
