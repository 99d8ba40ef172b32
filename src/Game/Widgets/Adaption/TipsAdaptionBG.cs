using System.Collections;

namespace Game.Widgets.Adaption;

/// <summary>Fits the background of a tip to its title and content.</summary>
public class TipsAdaptionBG : UiComponent
{
    public UiRect? label;
    public UiRect? content;
    public float upOffset, downOffset, leftOffset, rightOffset;

    public void Refresh() => StartRoutine(Fit());

    protected override void OnStart() => Refresh();

    /// <summary>At the end of the frame the texts have their sizes.</summary>
    private IEnumerator Fit()
    {
        yield return Wait.EndOfFrame;
        if (label == null || content == null) yield break;
        UiRect.SizeDelta = new(content.SizeDelta.X + leftOffset + rightOffset, content.SizeDelta.Y + label.SizeDelta.Y + upOffset + downOffset);
        UiRect.AnchoredPosition += new Vector2(0, upOffset);
    }
}
