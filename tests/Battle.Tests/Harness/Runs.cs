namespace Battle.Tests.Harness;

/// <summary>Two runs of a battle, frame by frame: where they part, the first value that differs is named.</summary>
internal static class Runs
{
    /// <summary>The scene before its first frame and after each.</summary>
    public static IEnumerable<BattleScene> Frames(BattleScene scene, Action<BattleScene>? order = null)
    {
        yield return scene;
        while (!scene.Battle.BattleOver)
        {
            order?.Invoke(scene);
            scene.OnUpdate();
            yield return scene;
        }
    }

    public static void AreSame(IEnumerable<BattleScene> expected, IEnumerable<BattleScene> actual)
    {
        using var ones = expected.GetEnumerator();
        using var others = actual.GetEnumerator();
        while (ones.MoveNext() & others.MoveNext())
        {
            var (one, other) = (ones.Current, others.Current);
            if (one.StateHash() == other.StateHash()) continue;
            var parted = one.ListState().Zip(other.ListState()).FirstOrDefault(pair => pair.First != pair.Second);
            Assert.Fail($"Frame {one.Frame}: '{parted.Second}' instead of '{parted.First}'");
        }
        Assert.Equal((ones.Current.Frame, ones.Current.Battle.BattleOver), (others.Current.Frame, others.Current.Battle.BattleOver));
    }
}
