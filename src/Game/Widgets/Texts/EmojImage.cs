/*
 * Plays the sprites of an emoji in a loop, with a routine that shows one and moves Index on.
 * Setting Emoj starts it at once on a running component; otherwise OnEnable does so later. An
 * emoji with a single sprite is just shown, without a routine.
 */
using System.Collections;

namespace Game.Widgets.Texts;

/// <summary>Plays one emoji on the image of its node.</summary>
[Requires(typeof(Image))]
public class EmojImage : Component
{
    private const int FramesEach = 3;

    private Emoj? emoj;
    private Image? image;

    [NotStored] public int Index;

    /// <summary>Begins with its first picture.</summary>
    public Emoj? Emoj
    {
        get => emoj;
        set
        {
            emoj = value;
            Index = 0;
            // A routine left from the last emoji would move Index as well and make the new one
            // play too fast.
            StopRoutines();
            SetImage();
            if (value is { spriteList.Length: > 1 } && Running) StartRoutine(SetImageFrame());
        }
    }

    private Image cachedImage => image == null ? image = Node.Get<Image>()! : image;

    public void SetImage()
    {
        // Also covers an emoji without sprites, where the image keeps what it had.
        if (emoj is not { } shown || Index >= shown.spriteList.Length) return;
        cachedImage.Sprite = shown.spriteList[Index];
        cachedImage.UiRect.SizeDelta = new(Emoj.Side);
    }

    protected override void OnEnable()
    {
        if (emoj is { spriteList.Length: > 1 }) StartRoutine(SetImageFrame());
    }

    private IEnumerator SetImageFrame()
    {
        while (emoj is { spriteList.Length: > 1 } shown)
        {
            for (var i = 0; i < FramesEach; i++) yield return Wait.EndOfFrame;
            SetImage();
            // Moves on after showing, so the first round shows again the picture that the setter
            // has set.
            Index = (Index + 1) % shown.spriteList.Length;
        }
    }
}
