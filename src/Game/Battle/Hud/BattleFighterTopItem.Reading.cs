using static BattleDef;

// A skill that takes its time shows how far it is: a charge fills the bar, a channel empties it.
public sealed partial class BattleFighterTopItem
{
    private const double Margin = 0.1;

    private SliderImage? GuideImage;
    private float GuideLength;
    private EReadingBarType GuideType;
    private double GuideTotalTime, GuideRunningTime;

    /// <summary>False while a still frame holds the fighter.</summary>
    private bool NotPause = true;

    private Node? UseSkillEff;

    private void BindReading(Transform? look)
    {
        UseSkillEff = look.NodeAt("ef_anniujihuoxt");
        GuideImage = look.Part<SliderImage>("Func/GuideSlider/Image");
        GuideLength = Empty(GuideImage);
        (GuideTotalTime, GuideRunningTime, NotPause) = (0, 0, true);
        ShowReading(false);
    }

    private void OnSkillGuide(SkillReading reading)
    {
        if (GuideImage == null) return;
        (GuideType, GuideTotalTime, GuideRunningTime) = (reading.Kind, (float)reading.Seconds, 0);
        ShowReading(true);
        if (UseSkillEff != null) CommonEffect.Instance.SetEffectBright(UseSkillEff, true);
        KeepShownFor(GuideTotalTime + Margin);
    }

    private void OnSkillEnd()
    {
        if (GuideImage != null)
        {
            GuideImage.OnUpdate(0, GuideLength);
            (GuideTotalTime, GuideRunningTime) = (0, 0);
        }
        ShowReading(false);
    }

    private void AdvanceReading()
    {
        if (GuideImage == null || !NotPause || Clock.Scale <= 0 || !GuideImage.Transform.Parent!.Node.Active) return;
        GuideRunningTime += FrameDelta * (AI?.fEventFrameAccPercent ?? 1);
        var amount = GuideTotalTime > 0 ? Math.Min((float)(GuideRunningTime / GuideTotalTime), 1) : 0;
        GuideImage.OnUpdate(GuideType == EReadingBarType.Reserve ? amount : 1 - amount, GuideLength);
        if (amount >= 1) ShowReading(false);
        else KeepShownFor(GuideTotalTime + Margin);
    }

    /// <summary>The frame grows with the second bar, but not the broad one of the elite.</summary>
    private void ShowReading(bool isShown)
    {
        UseSkillEff.Show(isShown);
        if (GuideImage == null) return;
        GuideImage.Transform.Parent.Show(isShown);
        if (mRectBg != null && BindSceneObject?.UnitType != EUnitType.Elite) mRectBg.SetSize(1, isShown ? bgGuideHeight : bgHeight);
    }
}
