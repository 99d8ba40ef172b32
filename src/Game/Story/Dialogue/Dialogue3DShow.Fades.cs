namespace Game.Story.Dialogue;

// Who speaks is bright, who listens is dimmed, who leaves fades away.
public sealed partial class Dialogue3DShow
{
    private static readonly Color Dimmed = new(0.5f, 0.5f, 0.5f);

    private bool isGray = true;
    private Tween? mFadeInTweener, mFadeOutTweener, mFadeAwayTweener;

    public void FadeIn(float time)
    {
        if (!isGray) return;
        isGray = false;
        mFadeInTweener = FadeTo(Color.White, time);
    }

    public void FadeOut(float time)
    {
        if (isGray) return;
        isGray = true;
        mFadeOutTweener = FadeTo(Dimmed, time);
    }

    public void FadeAway(float time) => mFadeAwayTweener = FadeTo(Color.Clear, time);

    /// <summary>All fades are at their end.</summary>
    public void HideImmediately()
    {
        mFadeInTweener?.Kill(complete: true);
        mFadeOutTweener?.Kill(complete: true);
        mFadeAwayTweener?.Kill(complete: true);
    }

    /// <summary>From where an earlier fade has come to.</summary>
    private Tween? FadeTo(Color color, float time)
    {
        if (Image is not { } image || image == null) return null;
        mFadeInTweener?.Kill();
        mFadeOutTweener?.Kill();
        mFadeAwayTweener?.Kill();
        return Tweens.To(image, () => image.Color, shown => image.Color = shown, color, time);
    }
}
