namespace Game.Cameras;

/// <summary>Shakes the main camera, and fades the whole screen into a colour and out of it.</summary>
public sealed class GMEffect
{
    private const string FadeName = "GMEffectFadeUI";
    private const int Randomness = 90;

    private static readonly PerWorld<GMEffect?> _instance = new();

    private readonly GraphicsManager _manager;
    private Image? _fadeUIImage;
    private Tween? _tweener_fadeOut, _tweener_fadeIn, _tweener_CameraShake;
    private Action? _fadeInAction, _fadeOutAction;
    private Vector3 __cameraShakePosCache;

    private GMEffect(GraphicsManager manager) => _manager = manager;

    public static GMEffect? Instance => _instance.Value;

    /// <summary>How far the shake moves the main camera now.</summary>
    public Vector3 CamShakeOffset { get; private set; }

    /// <summary>It serves one manager as long as that lives.</summary>
    public static GMEffect GetInstance(GraphicsManager manager)
    {
        ref var effect = ref _instance.Value;
        return effect is { } living && living._manager != null ? living : effect = new(manager);
    }

    /// <summary>Up, down and sideways, not in depth.</summary>
    public void CameraShake(float time, float power, int vibrato) => CameraShake(time, power, power, 0, vibrato);

    public void CameraShake(float time, float powerX, float powerY, float powerZ, int vibrato)
    {
        _tweener_CameraShake?.Kill();
        // The node shakes; the camera below it is placed anew each frame and takes the offset from here.
        var shaken = _manager.Transform;
        __cameraShakePosCache = shaken.Position;
        CamShakeOffset = Vector3.Zero;
        _tweener_CameraShake = Tweens.Shake(shaken, () => shaken.Position, to => shaken.Position = to, new(powerX, powerY, powerZ), time, vibrato, Randomness)
            .Eased(Ease.Linear)
            .OnUpdate(() => CamShakeOffset = shaken.Position - __cameraShakePosCache)
            .OnComplete(() =>
            {
                shaken.Position = __cameraShakePosCache;
                CamShakeOffset = Vector3.Zero;
                _tweener_CameraShake = null;
            });
    }

    /// <summary>The screen comes out of the colour.</summary>
    public void FadeIn(Color color, float time, bool interActive, Action? finishCallback)
    {
        if (Begin(color with { A = 1 }, interActive) is not { } image) return;
        _fadeInAction = finishCallback;
        _tweener_fadeIn = Fade(image, 0, time).OnComplete(() =>
        {
            RunOnce(ref _fadeInAction);
            image.Node.Active = false;
            _tweener_fadeIn = null;
        });
    }

    /// <summary>The screen goes into the colour, and stays there until the next fade or <see cref="ClearFade"/>.</summary>
    public void FadeOut(Color color, float time, bool interActive, Action? finishCallback)
    {
        if (Begin(color with { A = 0 }, interActive) is not { } image) return;
        _fadeOutAction = finishCallback;
        _tweener_fadeOut = Fade(image, 1, time).OnComplete(() =>
        {
            RunOnce(ref _fadeOutAction);
            _tweener_fadeOut = null;
        });
    }

    public void ClearFade() => Clear(deep: true);

    private static Tween Fade(Image image, float alpha, float time) =>
        Tweens.To(image, () => image.Color.A, to => image.Color = image.Color with { A = to }, alpha, time);

    private static void RunOnce(ref Action? action)
    {
        var call = action;
        action = null;
        call?.Invoke();
    }

    /// <summary>Null without a place to show fades on.</summary>
    private Image? Begin(Color color, bool interActive)
    {
        if (_manager.UIEffRoot == null) return null;
        Clear(deep: false);
        if (_fadeUIImage == null) _fadeUIImage = MakeImage(_manager.UIEffRoot);
        _fadeUIImage.Node.Active = true;
        _fadeUIImage.RaycastTarget = interActive;
        _fadeUIImage.Color = color;
        return _fadeUIImage;
    }

    private static Image MakeImage(UiRect root)
    {
        var node = new Node(FadeName) { Layer = root.Node.Layer };
        node.Transform.SetParent(root, keepWorld: false);
        var rect = node.GetOrAdd<UiRect>();
        (rect.AnchorMin, rect.AnchorMax) = (Vector2.Zero, Vector2.One);
        (rect.AnchoredPosition, rect.SizeDelta) = (Vector2.Zero, Vector2.Zero);
        return node.Add<Image>();
    }

    /// <summary>Ends running fades; whoever waits for one is told.</summary>
    private void Clear(bool deep)
    {
        if (_manager.UIEffRoot == null || _fadeUIImage == null) return;
        if (_tweener_fadeIn is not null || _tweener_fadeOut is not null)
        {
            Tweens.Kill(_fadeUIImage);
            (_tweener_fadeIn, _tweener_fadeOut) = (null, null);
            RunOnce(ref _fadeInAction);
            RunOnce(ref _fadeOutAction);
        }
        if (deep) _fadeUIImage.Node.Active = false;
    }
}
