using static BattleDef;

public sealed partial class BattleScene
{
    /// <summary>Every object by uid. The order of insertion is the order of updates and of every query.</summary>
    public readonly FastIterationDictionary<long, SceneObject> AllSceneObjects = new();

    /// <summary>Fighters made for a later entry.</summary>
    public readonly FastIterationDictionary<long, Fighter> AwaitFighters = new();

    /// <summary>Live walls by the id of their effect.</summary>
    public readonly FastIterationDictionary<long, EffWall> AllWalls = new();

    /// <summary>Removed objects, until the next bout disposes them.</summary>
    public readonly List<SceneObject> AllSceneObjectsDestroyed = [];

    /// <summary>For whoever watches the battle: called when an object has been made, before anything happens to it.</summary>
    public event Action<SceneObject>? ObjectCreated;

    public T CreateSceneObject<T>() where T : SceneObject, new() => Enter(new T());

    public SceneObject CreateSceneObject(Type t) =>
        Enter(Activator.CreateInstance(t) as SceneObject ?? throw new ArgumentException($"{t} is no scene object", nameof(t)));

    /// <summary>A fighter that has its uid but enters the world later.</summary>
    public Fighter CreateAwaitFighter()
    {
        var fighter = new Fighter();
        var uid = BattleUtils.GenerateUid(this);
        fighter.Init(this, uid);
        AwaitFighters.Add(uid, fighter);
        ObjectCreated?.Invoke(fighter);
        return fighter;
    }

    public void AddSceneObject(SceneObject obj) => AllSceneObjects.Add(obj.Uid, obj);

    /// <summary>Listeners still find the object in the registry.</summary>
    public void RemoveSceneObject(long uid)
    {
        if (!AllSceneObjects.TryGetValue(uid, out var obj)) return;

        DispatchEvent(ESceneObjectViewEvent.SceneObjectRemove, obj);
        if (!AllSceneObjectsDestroyed.Contains(obj)) AllSceneObjectsDestroyed.Add(obj);
        AllSceneObjects.Remove(uid);
    }

    public void RemoveOneFighterInAllFighter(Fighter fighter)
    {
        var team = Battle.GetTeamData(fighter.TeamType);
        if (team == null) return;

        if (team.ArrayAll != null) team.ArrayAll = Array.FindAll(team.ArrayAll, other => !ReferenceEquals(other, fighter));
        Battle.ResetAllFighters();
    }

    public SceneObject? GetSceneObject(long uid) => AllSceneObjects.TryGetValue(uid, out var obj) ? obj : null;

    /// <summary>An object of another type is a cast error.</summary>
    public T? GetSceneObject<T>(long uid) where T : SceneObject => (T?)GetSceneObject(uid);

    public SceneObject[] GetAllSceneObject() => AllSceneObjects.Values.ToArray();

    /// <summary>Shuffles the update order with a single draw; the sides' own fighters come first.</summary>
    public void RandomAllSceneObject()
    {
        var drawn = Random.randomInt();
        var order = TakeInOrder(AllSceneObjects.Values, drawn);
        AllSceneObjects.Clear();
        foreach (var obj in order)
        {
            if (obj is VirtualFighter) AddSceneObject(obj);
        }
        foreach (var obj in order)
        {
            if (obj is not VirtualFighter) AddSceneObject(obj);
        }
    }

    /// <summary>Lets waiting fighters of both sides enter in shuffled order, behind all others.</summary>
    public void AddRandomAwaitFighters(Fighter[] attackers, Fighter[] defenders)
    {
        var drawn = Random.randomInt();
        foreach (var fighter in TakeInOrder([.. attackers, .. defenders], drawn)) AddSceneObject(fighter);
    }

    public bool AddWallObject(EffWall? obj)
    {
        if (obj == null || AllWalls.ContainsKey(obj.Sid)) return false;

        AllWalls.Add(obj.Sid, obj);
        return true;
    }

    public void RemoveWallObject(long uid) => AllWalls.Remove(uid);

    /// <summary>Drops all walls and disposes what has left the world.</summary>
    public void ClearAllSceneObjectsDestroyed()
    {
        AllWalls.Clear();
        foreach (var obj in AllSceneObjectsDestroyed) obj.Dispose();
        AllSceneObjectsDestroyed.Clear();
    }

    public void RemoveAllSceneObject()
    {
        var objects = AllSceneObjects.Values;
        foreach (var obj in objects)
        {
            if (obj is not Fighter { AI: { } ai }) continue;
            Battle.RemovePassiveAI(ai);
            Battle.RemovePassiveAnyAI(ai);
        }

        for (var i = objects.Count - 1; i >= 0; i--) RemoveSceneObject(AllSceneObjects.Keys[i]);
    }

    public void BattleSettlementClearEffect()
    {
        foreach (var obj in GetAllSceneObject()) (obj as Fighter)?.BattleSettlementClearEffect();
    }

    private T Enter<T>(T obj) where T : SceneObject
    {
        var uid = BattleUtils.GenerateUid(this);
        obj.Init(this, uid);
        AllSceneObjects.Add(uid, obj);
        ObjectCreated?.Invoke(obj);
        return obj;
    }

    /// <summary>Takes the element at <paramref name="drawn"/> modulo what is left, until nothing is.</summary>
    private static List<T> TakeInOrder<T>(List<T> source, int drawn)
    {
        var rest = new List<T>(source);
        var order = new List<T>(rest.Count);
        while (rest.Count > 0)
        {
            var index = drawn % rest.Count;
            order.Add(rest[index]);
            rest.RemoveAt(index);
        }
        return order;
    }
}
