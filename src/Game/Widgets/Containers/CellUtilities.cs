using GeneralModule.Pool;

namespace Game.Widgets.Containers;

public static class CellUtilities
{
    /// <summary>A cell for a container. A width or height of 0 is the template's.</summary>
    public static BaseCell CreateNormalCell(Node celltemplate, BaseContainer container, BaseCell.LuaBaseCell? luacell, float width = 0, float height = 0)
    {
        var own = ((UiRect)celltemplate.Transform).Rect.Size;
        var cell = ObjectPool.Singleton.Pop<BaseCell>();
        cell.SetData(celltemplate, luacell, container, new(MathEx.Approximately(width, 0) ? own.X : width, MathEx.Approximately(height, 0) ? own.Y : height));
        return cell;
    }
}
