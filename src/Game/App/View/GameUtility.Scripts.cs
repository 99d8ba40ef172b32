namespace Game.App.View;

public static partial class GameUtility
{
    public static string CutByteString(string? str, int startIndex, int bytesLen) => GlobalExtends.CutByteString(str, startIndex, bytesLen);

    /// <summary>The paths of all that lies under the pointer, the topmost first.</summary>
    public static LuaTable PointerEventLuaTable()
    {
        var hits = new List<RaycastResult>();
        if (EventSystem.Current is { } events) events.Raycast(new PointerEvent { Position = Pointer.Position }, hits);
        return GlobalExtends.ToLuaTable(hits.Select(static hit => hit.Node!.Path).ToArray())!;
    }
}
