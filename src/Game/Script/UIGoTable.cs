namespace Game.Script;

/// <summary>Hands the marked nodes of its template to the scripts as one table, and their clicks to one hook.</summary>
public sealed class UIGoTable : Component
{
    private const float PressSeconds = 0.1f;
    private static readonly Vector3 Pressed = new(0.95f, 0.95f, 1);

    /// <param name="isOn">Of a toggle; a button gives 1.</param>
    public delegate void LuaOnBtnClickAction(LuaTable? goTable, Component component, int isOn);

    public static LuaOnBtnClickAction? luaOnBtnClick;

    public List<UINodeInfo> uiNodeArray = [];
    public List<Button> uiBtnList = [];
    public List<Toggle> uiToggleList = [];
    /// <summary>For the scripts.</summary>
    public bool RoundPosition;
    /// <summary>For the scripts.</summary>
    public List<string> nodeCheckKeyNameList = [];

    private LuaTable? goTable;
    private bool isBind;

    public LuaTable? GetLuaGoTable() => goTable;

    public void SetLuaGoTable(LuaTable? table) => goTable = table;

    public List<UINodeInfo> GetUiNodeArray() => uiNodeArray;

    /// <summary>Made once.</summary>
    public LuaTable CreateLuaGoTable()
    {
        if (goTable is not null) return goTable;
        goTable = LuaManager.Instance.CreateNewTable();
        PushGoTableObject();
        BindClick();
        return goTable;
    }

    /// <summary>"node" and "transform" are always the template's own.</summary>
    public void PushGoTableObject()
    {
        if (goTable is null) return;
        foreach (var info in uiNodeArray)
        {
            if (info.Obj != null && !string.IsNullOrEmpty(info.KeyName)) goTable.Set(info.KeyName, info.Obj);
        }
        goTable.Set("node", Node);
        goTable.Set("transform", Transform);
    }

    public void BindClick()
    {
        if (isBind) return;
        foreach (var button in uiBtnList)
        {
            if (button == null) continue;
            var animated = button.Transition == Transition.Animation;
            button.Clicked.Add(() => OnBtnClick(button, null, 1, animated));
        }
        foreach (var toggle in uiToggleList)
        {
            if (toggle != null) toggle.Changed.Add(isOn => OnBtnClick(toggle, null, isOn ? 1 : 0, false));
        }
        isBind = true;
    }

    /// <summary>An animated button sinks first, also while the game stands still.</summary>
    public void OnBtnClick(Component component, PointerEvent? data, int isOn, bool animated)
    {
        if (!animated)
        {
            luaOnBtnClick?.Invoke(goTable, component, isOn);
            return;
        }
        component.Transform.Scale(Pressed, PressSeconds).InRealTime().OnComplete(() =>
        {
            try
            {
                luaOnBtnClick?.Invoke(goTable, component, isOn);
            }
            finally
            {
                if (component != null) component.Transform.Scale(Vector3.One, PressSeconds).InRealTime();
            }
        });
    }

    protected override void OnCreate() => CreateLuaGoTable();

    /// <summary>The table holds the nodes. Scripts that still need it have it themselves.</summary>
    protected override void OnDestroy() => goTable = null;
}
