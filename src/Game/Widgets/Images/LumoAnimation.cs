/*
 * Steps through SpriteFrames by the clock and puts the current one on ImageSource. OnCreate fills
 * the frames if none are set, from SpritesData first and from Atlas only if there are still none.
 * Play, PlayReverse, Pause and Resume only set flags; OnUpdate does the stepping and SetSprite
 * shows the result.
 */
namespace Game.Widgets.Images;

/// <summary>Plays pictures one after the other on the image of its node.</summary>
public class LumoAnimation : Component
{
    public Image? ImageSource;
    /// <summary>Gives the frames when there are no others.</summary>
    public AtlasData? Atlas;
    /// <summary>Built into the program; for when <see cref="SpritesData"/> is missing.</summary>
    public string? SpriteDataPath;
    public LumoSpritesData? SpritesData;
    public Texture? MainTexture;
    public Sprite[] SpriteFrames = [];
    public float FPS = 5;
    public bool Foward = true;
    public bool AutoPlay;
    public bool Loop;

    private int mCurFrame;
    private float mDelta;

    public bool IsPlaying { get; private set; }
    public int FrameCount => SpriteFrames.Length;

    public void Play() => (IsPlaying, Foward) = (true, true);

    public void PlayReverse() => (IsPlaying, Foward) = (true, false);

    public void Pause() => IsPlaying = false;

    public void Resume() => IsPlaying = true;

    public void Stop()
    {
        SetSprite(mCurFrame = 0);
        IsPlaying = false;
    }

    public void Rewind()
    {
        SetSprite(mCurFrame = 0);
        Play();
    }

    public void ResetSprite(LumoSpritesData? data)
    {
        if (data == null || data.SpriteFrames.Length == 0) return;
        MainTexture = data.MainTexture;
        SpriteFrames = [.. data.SpriteFrames];
    }

    public void ResetSprite(AtlasData? atlas)
    {
        if (atlas != null && atlas.Sprites is { Length: > 0 } sprites) SpriteFrames = [.. sprites];
    }

    /// <summary>In the order of the numbers in their names.</summary>
    public void ResetSprite(List<Sprite>? sprites)
    {
        // Null sprites go last; equal numbers keep their order from the list.
        if (sprites is not null) SpriteFrames = [.. sprites.OrderBy(static sprite => sprite == null).ThenBy(NumberOf)];
    }

    protected override void OnCreate()
    {
        if (ImageSource == null) ImageSource = Node.Get<Image>();
        if (SpritesData == null && !string.IsNullOrEmpty(SpriteDataPath))
        {
            GameConsole.Warning($"[LumoAnimation] reference is null in {SpriteDataPath}", this);
            SpritesData = BuiltIn.Load<LumoSpritesData>(SpriteDataPath);
        }
        if (FrameCount == 0) ResetSprite(SpritesData);
        if (FrameCount == 0) ResetSprite(Atlas);
    }

    protected override void OnStart()
    {
        if (AutoPlay) Play();
    }

    protected override void OnUpdate()
    {
        // Time gathers only while playing, since the tests before it end the condition early. At 5
        // FPS the frame changes once more than 0.2 seconds have gathered, by one frame per update
        // at most.
        if (!IsPlaying || FrameCount == 0 || (mDelta += Clock.Delta) <= 1 / FPS) return;
        mDelta = 0;
        var next = mCurFrame + (Foward ? 1 : -1);
        if (next < 0 || next >= FrameCount)
        {
            // Past either end a loop goes on from the other one; otherwise playing stops with
            // mCurFrame unchanged and the end frame still shown.
            IsPlaying = Loop;
            if (!Loop) return;
            next = Foward ? 0 : FrameCount - 1;
        }
        SetSprite(mCurFrame = next);
    }

    private void SetSprite(int idx)
    {
        // Stop and Rewind ask for frame 0 even when there are no frames, which ends here.
        if (ImageSource == null || idx >= FrameCount) return;
        ImageSource.Sprite = SpriteFrames[idx];
        ImageSource.SetNativeSize();
    }

    /// <summary>
    /// Joins all digits of the name: run2_05 gives 205. No digits, or a number too large for int,
    /// gives 0.
    /// </summary>
    private static int NumberOf(Sprite sprite) =>
        sprite != null && int.TryParse(string.Concat(sprite.Name.Where(char.IsAsciiDigit)), out var number) ? number : 0;
}
