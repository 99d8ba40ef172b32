// The world refreshes these tables after moves. A column belongs to the object with that DistanceIndex.
public abstract partial class SceneObject
{
    private readonly List<double> dicDistanceQ = [];
    private readonly List<double> dicDistanceMinQ = [];
    private readonly List<double> dicAttackDistance = [];

    /// <summary>Stores the squared distance, the squared distance at which the bodies touch, and the gap to the other's body.</summary>
    public void SetDistanceQ(SceneObject sObj, double ditance, double ditanceMin, double disAttack)
    {
        Store(dicDistanceQ, sObj.DistanceIndex, ditance);
        Store(dicDistanceMinQ, sObj.DistanceIndex, ditanceMin);
        Store(dicAttackDistance, sObj.DistanceIndex, disAttack);
    }

    public double GetDistanceQ(SceneObject? sObj) => Read(dicDistanceQ, sObj);

    public double GetDistanceMinQ(SceneObject? sObj) => Read(dicDistanceMinQ, sObj);

    public double GetAttackDistanceQ(SceneObject? sObj) => Read(dicAttackDistance, sObj);

    /// <summary>Whether the two bodies overlap.</summary>
    public bool IsImpact(SceneObject? sObj) => BattleUtils.Greater(GetDistanceMinQ(sObj), GetDistanceQ(sObj));

    private static void Store(List<double> distances, int column, double value)
    {
        while (distances.Count <= column) distances.Add(0);
        distances[column] = value;
    }

    /// <summary>Nobody is infinitely far; a distance that was never stored reads as touching.</summary>
    private double Read(List<double> distances, SceneObject? other)
    {
        if (other == null) return double.MaxValue;
        return !ReferenceEquals(other, this) && other.DistanceIndex < distances.Count ? distances[other.DistanceIndex] : 0;
    }

    private void ClearDistances()
    {
        dicDistanceQ.Clear();
        dicDistanceMinQ.Clear();
        dicAttackDistance.Clear();
    }
}
