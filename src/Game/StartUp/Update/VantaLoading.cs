namespace VantaSpace;

/// <summary>A spinner that hides itself after a while.</summary>
[VantaResPathAttr("VantaSDK/Templates/VantaLoadingView")]
[VantaResTypeAttr(VantaResType.Template)]
public sealed class VantaLoading : VantaSingleUI<VantaLoading>
{
    private const int SecondsShown = 28;
    private const float DegreesPerSecond = -200;

    private VantaTimmer.TimmerEntity? timer;

    public void show()
    {
        Node.Active = true;
        VantaTimmer.Instance.RemoveTimmer(timer);
        timer = new(HideIfThere, false, 1, SecondsShown, 0, false);
        VantaTimmer.Instance.AddTimmer(timer);
    }

    public void hide()
    {
        Node.Active = false;
        VantaTimmer.Instance.RemoveTimmer(timer);
    }

    protected override void OnUpdate() => Transform.Turn(Vector3.UnitZ, DegreesPerSecond * Clock.Delta);

    private void HideIfThere()
    {
        if (this != null) hide();
    }
}
