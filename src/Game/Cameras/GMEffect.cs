namespace Game.Cameras;

/// <summary>Shakes the main camera, and fades the whole screen into a colour and out of it.</summary>
public sealed class GMEffect
{
    private const string FadeName = "GMEffectFadeUI";
    private const int Randomness = 90;

    private static readonly PerWorld<GMEffect?> _instance = new();

    private readonly GraphicsManager _manager;
    private Image? _fadeUIImage;
    private Tween? _tweener_fade, _tweener_CameraShake;
    private Action? _fadeAction;
    private Vector3 __cameraShakePosCache;

    private GMEffect(GraphicsManager manager) => _manager = manager;

    public static GMEffect? Instance => _instance.Value;

    /// <summary>How far the shake moves the main camera now.</summary>
    public Vector3 CamShakeOffset { get; private set; }

    /// <summary>A colour lies over the screen, or is just coming or going.</summary>
    public bool IsFaded => _fadeUIImage != null && _fadeUIImage.Node.Active;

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
    public void FadeIn(Color color, float time, bool interActive, Action? finishCallback) => Fade(color with { A = 1 }, 0, time, interActive, finishCallback);

    /// <summary>The screen goes into the colour, and stays there until the next fade or <see cref="ClearFade"/>.</summary>
    public void FadeOut(Color color, float time, bool interActive, Action? finishCallback) => Fade(color with { A = 0 }, 1, time, interActive, finishCallback);

    public void ClearFade()
    {
        if (_manager.UIEffRoot == null || _fadeUIImage == null) return;
        _fadeUIImage.Node.Active = false;
        Interrupt();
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

    private void Fade(Color from, float alpha, float time, bool interActive, Action? finishCallback)
    {
        if (_manager.UIEffRoot == null) return;
        if (_fadeUIImage == null)
        {
            _fadeUIImage = MakeImage(_manager.UIEffRoot);
            (_tweener_fade, _fadeAction) = (null, null);
        }
        Interrupt();
        // One that was begun by whoever has just been told gives way too, and ends with this one.
        Tweens.Kill(_fadeUIImage);
        _fadeAction += finishCallback;

        var image = _fadeUIImage;
        image.Node.Active = true;
        image.RaycastTarget = interActive;
        image.Color = from;
        _tweener_fade = Tweens.To(image, () => image.Color.A, to => image.Color = image.Color with { A = to }, alpha, time).OnComplete(() =>
        {
            if (alpha == 0) image.Node.Active = false;
            Finish();
        });
    }

    /// <summary>Whoever waits for the running fade is told.</summary>
    private void Interrupt()
    {
        if (_tweener_fade is null) return;
        Tweens.Kill(_fadeUIImage!);
        Finish();
    }

    /// <summary>The next fade may begin in the callback.</summary>
    private void Finish()
    {
        var call = _fadeAction;
        (_tweener_fade, _fadeAction) = (null, null);
        call?.Invoke();
    }
}
