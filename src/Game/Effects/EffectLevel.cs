namespace Game.Effects;

/// <summary>Shows the rich or the plain form of an effect.</summary>
public sealed class EffectLevel : Component
{
    /// <summary>Effects that come on from now on show their rich form.</summary>
    public static bool S_IsHigh = true;

    /// <summary>The rich form in any case.</summary>
    public bool IsShow;
    public Node? High;
    public Node? Low;

    private bool isHigh;

    public Node? SetHigh { set => High = value; }
    public Node? SetLow { set => Low = value; }

    public void SetIsShow(bool isShow)
    {
        IsShow = isShow;
        OnEnable();
    }

    protected override void OnCreate() => Show(isHigh = S_IsHigh);

    protected override void OnEnable()
    {
        if (IsShow) Show(true);
        else if (isHigh != S_IsHigh) Show(isHigh = S_IsHigh);
    }

    private void Show(bool rich)
    {
        if (High != null) High.Active = rich;
        if (Low != null) Low.Active = !rich;
    }
}
