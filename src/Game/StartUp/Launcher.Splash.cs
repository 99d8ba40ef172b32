using System.Collections;

namespace Game.StartUp;

/// <summary>The loading window with the pictures before it.</summary>
public sealed partial class Launcher
{
    private const float FirstFade = 2, NoFade = 0.1f, SecondFade = 1.5f, SecondStay = 5;

    [NotStored] public Node? splash;
    [NotStored] public Node? splash2;

    /// <summary>The loading window waits for it before it closes.</summary>
    [NotStored] public bool IsShowSplashOver;

    /// <summary>The loading window, from its first picture on.</summary>
    private Node? window;
    private Routine? splashStep;

    public void ShowUI()
    {
        SDKManager.Inst.SendInitMsg(SDKManager.REMOVE_VIEW);
        window = BuiltIn.Load<Node>("Launcher/Loading")!.Clone(Transform);
        window.Name = "LauncherLoading";
        if (emptiness != null) emptiness.Destroy();
        var canvas = window.Transform.Find("Canvas")!;
        var root = canvas.Find("Root")!.Node;
        splash = canvas.Find("splash")!.Node;
        splash2 = canvas.Find("splash2")!.Node;
        root.Active = false;
        root.Transform.Find("content")!.Node.Active = false;
        if (canvas.Node.Get<CanvasScaler>() is { } scaler && UIScaler != null) scaler.MatchValue = UIScaler.MatchValue;
        if (ShowSplash || ShowHASplash) FadeSplash(root);
        else Finish(root);
    }

    private void CloseUI()
    {
        StopRoutine(splashStep);
        if (window != null) window.DestroyNow();
    }

    private void FadeSplash(Node root)
    {
        var (first, second) = (splash!.Get<Graphic>()!, splash2!.Get<Graphic>()!);
        first.Color = first.Color with { A = 1 };
        second.Color = second.Color with { A = 1 };
        splash.Active = ShowSplash;
        splashStep = StartRoutine(_fade(first, 0, ShowSplash ? FirstFade : NoFade, () =>
        {
            if (!ShowHASplash)
            {
                FinishSplash(root);
                return;
            }
            splash2.Active = true;
            splashStep = StartRoutine(_fade(second, 1, SecondFade, () =>
            {
                ShowContent(root);
                splashStep = StartRoutine(_delay(SecondStay, () => FinishSplash(root)));
            }));
        }));
    }

    private void FinishSplash(Node root)
    {
        Finish(root);
        StopRoutines();
    }

    private void Finish(Node root)
    {
        ShowContent(root);
        splash!.Active = splash2!.Active = false;
        IsShowSplashOver = true;
        root.Active = true;
        window!.Add<LauncherLoading>();
    }

    private void ShowContent(Node root)
    {
        if (root.Transform.Find("bg")!.Node.Get<RawImage>() is { } background) background.Color = Color.White;
        if (IsSDK || SDKManager.Inst.IsDynamicUpdateOpen) root.Transform.Find("content")!.Node.Active = true;
    }

    private static IEnumerator _fade(Graphic image, float alphaValue, float duration, Action? onComplete)
    {
        var alpha = image.Color.A;
        var direction = alpha < alphaValue ? 1 : -1;
        var speed = duration == 0 ? float.MaxValue : (alphaValue - alpha) / duration;
        yield return null;
        while ((alpha - alphaValue) * direction < 0)
        {
            alpha = image.Color.A + Clock.Delta * speed;
            image.Color = image.Color with { A = alpha };
            yield return null;
        }
        onComplete?.Invoke();
    }

    private static IEnumerator _delay(float second, Action? action)
    {
        yield return Wait.Seconds(second);
        action?.Invoke();
    }
}
