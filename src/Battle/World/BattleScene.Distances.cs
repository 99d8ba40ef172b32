// Fighters read their distances from tables, which are refreshed for pairs in which somebody has moved.
public sealed partial class BattleScene
{
    private bool[] moved = new bool[32];

    public void UpdateDist()
    {
        var objects = AllSceneObjects.Values;
        for (var i = 0; i < objects.Count; i++)
        {
            for (var j = i + 1; j < objects.Count; j++) StoreDistance(objects[i], objects[j]);
        }
    }

    public void UpdateOneInAllDis(SceneObject? target)
    {
        if (target == null) return;

        foreach (var obj in AllSceneObjects.Values)
        {
            if (!ReferenceEquals(obj, target)) StoreDistance(target, obj);
        }
    }

    public void UpdateDistPosChange()
    {
        var changed = Battle.PosChangeFighters;
        if (changed.Count == 0) return;

        var objects = AllSceneObjects.Values;
        if (moved.Length < objects.Count) moved = new bool[objects.Count * 2];
        for (var i = 0; i < objects.Count; i++) moved[i] = changed.Contains(objects[i].Uid);

        for (var i = 0; i < objects.Count; i++)
        {
            for (var j = i + 1; j < objects.Count; j++)
            {
                if (moved[i] || moved[j]) StoreDistance(objects[i], objects[j]);
            }
        }
        changed.Clear();
    }

    private static void StoreDistance(SceneObject a, SceneObject b)
    {
        if (a is VirtualFighter || b is VirtualFighter || a.Trans == null || b.Trans == null) return;

        var (sizeA, sizeB) = (a.Size, b.Size);
        var x = a.Trans.Pos.x - b.Trans.Pos.x;
        var z = a.Trans.Pos.z - b.Trans.Pos.z;
        var distance = Fixed(x * x + z * z);
        var contact = Fixed((sizeA + sizeB) * (sizeA + sizeB));
        var length = Fixed(Math.Sqrt(distance));
        a.SetDistanceQ(b, distance, contact, Math.Abs(length - sizeB));
        b.SetDistanceQ(a, distance, contact, Math.Abs(length - sizeA));
    }
}
