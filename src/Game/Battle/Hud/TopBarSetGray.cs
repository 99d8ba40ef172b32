/// <summary>Covers a fighter's bar while the fighter takes no part.</summary>
public sealed class TopBarSetGray : Component
{
    /// <summary>Over the bar itself.</summary>
    public List<Image?> MaskImages = [];

    /// <summary>Over the places of the buff icons, in their order.</summary>
    public List<Image?> BuffMaskImages = [];

    /// <summary>Covers as many icons as there are buffs, and uncovers all.</summary>
    public void SetGray(bool isGray, int buffCount)
    {
        foreach (var mask in MaskImages) mask.Show(isGray);
        var count = isGray ? Math.Min(buffCount, BuffMaskImages.Count) : BuffMaskImages.Count;
        for (var i = 0; i < count; i++) BuffMaskImages[i].Show(isGray);
    }

    protected override void OnCreate() => SetGray(false, 0);
}
