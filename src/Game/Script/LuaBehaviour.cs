/*
 * Passes a node's life events to the static hooks of luaComponent, with guide to say which object
 * is meant. AddLuaBehaviour ties node and script class together; until then Tell stays silent.
 */
namespace Game.Script;

/// <summary>Tells the scripts of its node's life.</summary>
public sealed class LuaBehaviour : Component
{
    [NotStored] public luaComponent? lua_component;
    /// <summary>The node's id.</summary>
    [NotStored] public int guide;
    [NotStored] public string className = "";

    /// <summary>Ties the target's node to a new object of a script class.</summary>
    public static void AddLuaBehaviour(EngineObject target, string className)
    {
        var node = target.NodeOf() ?? throw new NullReferenceException("No node to bind to " + className);
        var behaviour = node.GetOrAdd<LuaBehaviour>();
        behaviour.className = className;
        // Must come before AddLuaComponent, which hands guide to the new object.
        behaviour.guide = node.InstanceId;
        behaviour.AddLuaComponent(className);
    }

    public static LuaBehaviour? GetLuaBehaviour(Node obj) => obj.Get<LuaBehaviour>();

    /// <summary>
    /// A second call replaces the earlier object without telling its script.
    /// </summary>
    public luaComponent AddLuaComponent(string className) => lua_component = new(className, Node, guide);

    /// <summary>A node has one, whatever its class.</summary>
    public luaComponent? GetLuaComponent(string className) => lua_component;

    protected override void OnCreate() => Tell(luaComponent.luaAwake);

    protected override void OnStart() => Tell(luaComponent.luaStart);

    protected override void OnEnable() => Tell(luaComponent.luaOnEnable);

    protected override void OnDisable() => Tell(luaComponent.luaDisable);

    protected override void OnDestroy()
    {
        // The hook runs first, while selfTable is still there for the script.
        Tell(luaComponent.luaOnDestory);
        if (lua_component is not null) lua_component.selfTable = null;
    }

    private void Tell(Action<int>? hook)
    {
        // LuaManager.DeleteDelegate sets the hooks to null, after which nothing is called.
        if (lua_component is not null) hook?.Invoke(guide);
    }
}
