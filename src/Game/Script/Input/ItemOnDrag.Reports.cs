/*
 * Builds the tables that tell the view's script about a carried item: ReportDrag while it moves,
 * ReportEnd when it is let go. Both do nothing when the script gave no function, and both dispose
 * their table once the call returns. ReportDrag needs the holder set, while ReportEnd runs after
 * LetGo has cleared it, so the release event is handed in.
 */
namespace Game.Script.Input;

public sealed partial class ItemOnDrag
{
    private void ReportDrag()
    {
        if (OnDragLuaFunc is null) return;
        using var report = LuaManager.Instance.CreateNewTable();
        if (FindIndex() is { } index) report.Set("Index", index);
        if (!IsPrecision) report.Set("Position", new Vector3(mCurPos, 0));
        else if (FindPlace(holder!.Position) is { } place) report.Set("Position", place);
        report.Set("From", FromFlag.ToString());
        OnDragLuaFunc(ViewLuaTable!, report);
    }

    /// <summary>Counted from 1. The cells of a list are called by their number.</summary>
    private int? FindIndex()
    {
        if (Transform.Parent is not { } slot) return null;
        // SiblingIndex counts from 0, so the third slot gives 3.
        if (FromFlag == DargFromType.Point) return slot.SiblingIndex + 1;
        // A cell without a NormalDepthCellView is reported as 1.
        if (mDepthScroll != null) return (slot.Node.Get<NormalDepthCellView>()?.GetIndex() ?? 0) + 1;
        // A cell named "4" gives 5. A name that is no number gives null, and the report then has
        // no "Index".
        return mScrollRect != null && int.TryParse(slot.Name, out var index) ? index + 1 : null;
    }

    private void ReportEnd(PointerEvent? release)
    {
        if (OnEndDragLuaFunc is null || Application.IsQuitting) return;
        using var report = LuaManager.Instance.CreateNewTable();
        // Without a target the script is still called, with an empty table, and so learns that the
        // carrying has ended.
        if (release is not null && (IsPrecision ? FindSlotTarget(release) : FindHitTarget(release)) is { } target)
        {
            report.Set("FromIndex", Transform.Parent.GetSiblingIndexE() + 1);
            report.Set("ToIndex", target.Transform.Parent.GetSiblingIndexE() + 1);
            report.Set("From", FromFlag.ToString());
            report.Set("To", target.FromFlag.ToString());
        }
        OnEndDragLuaFunc(ViewLuaTable!, report);
    }

    /// <summary>Where the item is now, if its picture follows the pointer.</summary>
    private Vector3? FindPlace(Vector2 pointer) =>
        RectTransformSelf != null && RectTransformSelf.ScreenToWorld(pointer, UIEventCamera, out var world) ? world + Offset : null;

    private ItemOnDrag? FindSlotTarget(PointerEvent release)
    {
        if (FindPlace(release.Position) is not { } place) return null;
        // The place includes Offset, so the item's own position chooses the slot, not the bare
        // pointer. Contains takes screen pixels, hence the way back through the camera.
        var seen = UIEventCamera == null ? place : UIEventCamera.WorldToScreen(place);
        var slot = Array.Find(Ctrls, ctrl => ctrl != null && ctrl.Contains(new(seen.X, seen.Y), UIEventCamera));
        return slot?.Node.Get<ItemOnDrag>(Reach.Below);
    }

    /// <summary>Of several items under the pointer the one farthest back.</summary>
    private ItemOnDrag? FindHitTarget(PointerEvent e)
    {
        var hits = new List<RaycastResult>();
        EventSystem.Current?.Raycast(e, hits);
        // Hits on the carried item itself are passed over, or it could be its own target.
        return hits.Select(hit => hit.Node == null ? null : hit.Node.Get<ItemOnDrag>(Reach.Above)).LastOrDefault(item => item != null && item != this);
    }
}
