/// <summary>A view's neighbours in the ring of those who share an effect.</summary>
public sealed class EffConnectViewData
{
    /// <summary>0 for none.</summary>
    public long lastFighterUid, nextFighterUid;

    public bool isShow;
}
