public static partial class BattleUtils
{
    private const int FirstUid = 100;

    /// <summary>A row that must exist. Without it one line is logged and its values count as 0.</summary>
    public static T GetRow<T>(long id) where T : Config, new()
    {
        if (ConfigManager.Instance.GetConfigFromDic<T>(id) is { } row) return row;
        Log.Error($"[BattleUtils] {typeof(T).Name} has no row {id}");
        return new T();
    }

    /// <summary>The values of a column that must hold so many; a row with fewer is named.</summary>
    internal static T[] Need<T>(T[] values, int count, string table, long row, string column) => values.Length >= count
        ? values
        : throw new InvalidDataException($"{table} {row} has {values.Length} of {count} values in {column}");

    /// <summary>Below 0 while b lies within the distance of a on the ground, 0 on the circle.</summary>
    public static double QvDistance(QVVector3d a, QVVector3d b, double distance)
    {
        var x = a.x - b.x;
        var z = a.z - b.z;
        return (x * x) + (z * z) - (distance * distance);
    }

    /// <summary>Draws the uid of a new object.</summary>
    public static long GenerateUid(BattleScene scene)
    {
        long uid;
        do
        {
            uid = scene.Random.randomValue(FirstUid, int.MaxValue);
        }
        while (scene.AllSceneObjects.ContainsKey(uid) || scene.AwaitFighters.ContainsKey(uid));
        return uid;
    }

    /// <summary>A random point around another one: draws whole degrees, then hundredths of distance.</summary>
    public static QVVector3d GetRandomPointByR(BattleScene scene, QVVector3d center, double radius)
    {
        if (LessEqual(radius, 0)) return center;

        var degrees = scene.Random.randomValue(0, 360);
        var hundredths = scene.Random.randomValue(1, (int)(radius * 100));
        var angle = degrees * Math.PI / 180;
        var distance = (double)(hundredths / 100f);
        var point = new QVVector3d(
            center.x + (PortableMath.Cos(angle) * distance),
            center.y,
            center.z + (PortableMath.Sin(angle) * distance));
        BattleScene.FixVector3D(ref point);
        return scene.LimitArea(point);
    }
}
