namespace Game.Script;

/// <summary>The tie between a node and its object on the script side, which scripts find by the node's id.</summary>
public sealed class luaComponent
{
    public static Action<int>? luaAwake;
    public static Action<int>? luaStart;
    public static Action<int>? luaOnEnable;
    public static Action<int>? luaDisable;
    public static Action<int>? luaOnDestory;
    public static Func<int, LuaTable?>? GetLuaTableById;
    public static Func<string, LuaTable?>? GetViewTable;

    public LuaTable? selfTable;
    public Node obj;

    public luaComponent(string className, Node obj, int guide)
    {
        this.obj = obj;
        if (!obj.ActiveInScene) throw new InvalidOperationException("不能在没有唤醒的情况下, 绑定组件" + className);
        luaAwake?.Invoke(guide);
        luaOnEnable?.Invoke(guide);
    }

    public LuaTable? GetSelfTable(int guide) => selfTable ??= GetLuaTableById?.Invoke(guide);

    public LuaTable? GetViewTableByName(string name) => GetViewTable?.Invoke(name);

    public void Dispose() { }
}
