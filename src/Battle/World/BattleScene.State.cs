public sealed partial class BattleScene
{
    private readonly StateWriter state = new();

    /// <summary>64 bits over everything that decides the next frame. Equal runs have equal hashes in every frame.</summary>
    public ulong StateHash()
    {
        state.Reset();
        WriteState(state);
        return state.Hash;
    }

    /// <summary>The same values by name, to find out where two runs part.</summary>
    public List<string> ListState()
    {
        var lines = new List<string>();
        WriteState(new StateWriter(lines));
        return lines;
    }

    public override void WriteState(StateWriter writer)
    {
        writer.Write("frame", Frame);
        writer.Write("time", Time);
        writer.Write("random", Random.getSeed());
        writer.Write("next id", UniID);
        writer.Write("next distance", distanceIndex);
        writer.Write("result", GameOverState);
        writer.Write("stone level", StoneAverageLv);
        Battle.WriteState(writer);
        WriteObjects(writer, "object", AllSceneObjects.Values);
        WriteObjects(writer, "waiting", AwaitFighters.Values);
    }

    private static void WriteObjects<T>(StateWriter writer, string name, List<T> objects) where T : SceneObject
    {
        for (var i = 0; i < objects.Count; i++)
        {
            writer.Begin(name, objects[i].Uid);
            objects[i].WriteState(writer);
            writer.End();
        }
    }
}
