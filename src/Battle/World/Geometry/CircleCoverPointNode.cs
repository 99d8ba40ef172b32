/// <summary>Where a point enters (+1) or leaves (-1) a covering circle as it turns.</summary>
public struct CircleCoverPointNode
{
    public double angle;
    public int inFlag;
}
