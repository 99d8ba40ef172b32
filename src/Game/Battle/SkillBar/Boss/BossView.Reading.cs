using static BattleDef;

// What the boss charges or channels: a charge fills the bar, a channel empties it.
public sealed partial class BossView
{
    private Slider? GuideSlider;
    private LumoImage? GuildSliderFill;
    private FighterAI? AI;
    private EReadingBarType GuideType;
    private double GuideTotalTime, GuideRunningTime;

    /// <summary>False while a still frame holds the boss.</summary>
    private bool NotPause = true;

    private void BindReading()
    {
        GuideSlider = Transform.Part<Slider>("HpBar/GuideSlider");
        GuildSliderFill = Transform.Part<LumoImage>("HpBar/GuideSlider/Fill");
    }

    private void OnSkillGuide(SkillReading reading)
    {
        if (GuideSlider == null) return;
        (GuideType, GuideTotalTime, GuideRunningTime) = (reading.Kind, (float)reading.Seconds, 0);
        GuideSlider.Show(true);
        GuideSlider.Enabled = true;
        ShowReading(0);
    }

    private void OnSkillEnd()
    {
        if (GuideSlider == null) return;
        Tweens.Kill(GuideSlider);
        GuideSlider.Enabled = false;
        (GuideTotalTime, GuideRunningTime) = (0, 0);
        ShowReading(0);
        GuideSlider.Show(false);
    }

    private void AdvanceReading()
    {
        if (GuideSlider == null || !NotPause || Manager.Pause || Clock.Scale <= 0 || !GuideSlider.Node.Active) return;
        GuideRunningTime += FrameDelta * (AI?.fEventFrameAccPercent ?? 1);
        var amount = GuideTotalTime > 0 ? Math.Min((float)(GuideRunningTime / GuideTotalTime), 1) : 0;
        ShowReading(GuideType == EReadingBarType.Reserve ? amount : 1 - amount);
        if (amount >= 1 || GuideType == EReadingBarType.None) GuideSlider.Show(false);
    }

    private void ShowReading(float amount)
    {
        if (GuideSlider != null) GuideSlider.Value = amount;
        GuildSliderFill.Fill(amount);
    }
}
