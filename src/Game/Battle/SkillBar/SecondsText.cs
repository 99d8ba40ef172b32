/// <summary>A label of whole seconds that only writes when they change.</summary>
internal struct SecondsText
{
    private LumoText? label;
    private int? shown;

    public SecondsText(LumoText? label) => this.label = label;

    public void Show(double seconds)
    {
        var whole = (int)Math.Ceiling(seconds);
        if (shown == whole) return;
        shown = whole;
        label.Write(whole.ToString());
    }
}
