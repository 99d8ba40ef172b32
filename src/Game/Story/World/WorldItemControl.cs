namespace Game.Story.World;

/// <summary>A thing of the world that tells the scripts who comes near.</summary>
public sealed class WorldItemControl : Component, ITriggerListener
{
    private static readonly string[] Heard = ["WorldObject", "TriggerNode"];

    public static WorldItemControlCallBack? ConstLuaCallBack;

    private readonly HashSet<int> triggerLayerDic = [];

    public int InstID { get; private set; }

    /// <summary>What its creation does.</summary>
    public void Awake()
    {
        InstID = Node.InstanceId;
        foreach (var layer in Heard) triggerLayerDic.Add(Layers.Number(layer));
    }

    public void Entered(HitShape other) => Tell(other, true);
    public void Left(HitShape other) => Tell(other, false);

    protected override void OnCreate() => Awake();

    private void Tell(HitShape other, bool isEnter)
    {
        if (triggerLayerDic.Contains(other.Node.Layer)) ConstLuaCallBack?.Invoke(other.Node.InstanceId, isEnter, InstID, Node);
    }
}
