namespace Game.Script;

public static class UIBinderUtilities
{
    /// <summary>Puts the binder's parts into the field "Components" of the table, if it has one.</summary>
    public static bool BindComponents(LuaTable? table, UIBinder? binder)
    {
        if (table?.Get<object>("Components") is not LuaTable components || binder == null) return false;
        foreach (var data in binder.UINodeDatas)
        {
            if (data.NodeTarget != null) components.Set(data.VariableAlias, data.NodeTarget);
        }
        return true;
    }
}
