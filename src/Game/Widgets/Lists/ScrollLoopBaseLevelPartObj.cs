using System.Collections;

namespace Game.Widgets.Lists;

/// <summary>A row of a folding tree. The first size fitter below it holds its own rows.</summary>
public class ScrollLoopBaseLevelPartObj : Component
{
    /// <summary>The one that is selected, in whichever tree.</summary>
    public static ScrollLoopBaseLevelPartObj? CurSelectedBLPO;
    /// <summary>In game time.</summary>
    public static float TimeLastClick;

    /// <summary>Seen while the row is unfolded.</summary>
    public Transform? Obj_Count;
    /// <summary>The marks of an unfolded and of a folded row.</summary>
    public Image?[] ImageBtnFold = [];
    public ScrollLoopUIManger? uimanger;

    private Vector2 PriFloldSizeDelta;

    public UiRect M_MySelfRectT => (UiRect)Transform;
    public SizeFitter? M_SubObjParentObj { get; private set; }
    public ScrollLoopBaseLevelPartObj? M_MyParetnObj { get; private set; }
    public PartsLevel M_Level { get; private set; }
    public float M_HeightAllSubItems { get; private set; }
    public bool M_IsBeSelected { get; set; }
    public bool M_IsFold { get; private set; } = true;

    /// <summary>Holds this row.</summary>
    private SizeFitter? Container => M_MyParetnObj != null ? M_MyParetnObj.M_SubObjParentObj : uimanger != null ? uimanger.ParentPartFirstLevel : null;

    public virtual void Btn_PointEnter() { }

    public virtual void Btn_PointExit() { }

    public virtual void Btn_PointDown()
    {
        if (CurSelectedBLPO != null) CurSelectedBLPO.M_IsBeSelected = false;
        CurSelectedBLPO = this;
        M_IsBeSelected = true;
    }

    public virtual void Btn_PointClick()
    {
        if (M_IsBeSelected) TimeLastClick = (float)Clock.Now;
    }

    public virtual void Init(ScrollLoopBaseLevelPartObj? parent, PartsLevel level)
    {
        M_SubObjParentObj = FindContainer();
        PriFloldSizeDelta = M_MySelfRectT.SizeDelta;
        (M_MyParetnObj, M_Level) = (parent, level);
        SetLevelShow();
        HideMarks();
        if (parent == null) return;
        if (parent.M_SubObjParentObj != null) parent.M_SubObjParentObj.Node.Active = false;
        parent.AddAllSubItemHeight(M_MySelfRectT.Rect.Height);
    }

    public void SetUIManager(ScrollLoopUIManger manager) => uimanger = manager;

    public void Btn_FoldSubList(bool isFold)
    {
        M_IsFold = isFold;
        SetFoldImage(isFold);
        if (Obj_Count != null) Obj_Count.Node.Active = !isFold;
        if (Container is not { } container) return;
        container.Enabled = false;
        // The row itself may lie in a folded one, where nothing runs.
        QVApplication.Instance.StartRoutine(GetFromInfoList(container));
    }

    public void AddAllSubItemHeight(float height) => M_HeightAllSubItems += height;

    /// <summary>The row grows by one of its own.</summary>
    public void SubItemFoldAddHeight(float height)
    {
        AddAllSubItemHeight(height);
        M_MySelfRectT.SizeDelta = PriFloldSizeDelta + new Vector2(0, M_HeightAllSubItems);
    }

    /// <summary>Shows that there is something to unfold.</summary>
    public void HasSubObj() => SetFoldImage(true);

    /// <summary>A search shows rows without their marks; afterwards they go back to their place.</summary>
    public void SearcherShow(bool isSercher)
    {
        Node.Active = true;
        if (isSercher) HideMarks();
        else SetLevelShow();
    }

    public void SearcherBeSelected() => M_IsBeSelected = true;

    /// <summary>Unfolds everything above.</summary>
    public bool SearcherSelectedUnFlod()
    {
        for (var above = M_MyParetnObj; above != null; above = above.M_MyParetnObj)
        {
            if (above.M_IsFold) above.Btn_FoldSubList(false);
        }
        return false;
    }

    private SizeFitter? FindContainer()
    {
        foreach (var below in Transform.Below(includeInactive: true))
        {
            if (below != Transform && below.Node.Get<SizeFitter>() is { } fitter) return fitter;
        }
        return null;
    }

    private void SetLevelShow()
    {
        if (Container is { } container) Transform.SetParent(container.Transform, keepWorld: true);
    }

    private void HideMarks()
    {
        foreach (var mark in ImageBtnFold)
            if (mark != null) mark.Node.Active = false;
    }

    private void SetFoldImage(bool isFold)
    {
        if (M_Level == PartsLevel.Third) return;
        for (var i = 0; i < ImageBtnFold.Length; i++)
            if (ImageBtnFold[i] is { } mark && mark != null) mark.Node.Active = isFold == (i == 1);
    }

    /// <summary>Switched on again, the container takes its new size.</summary>
    private static IEnumerator GetFromInfoList(SizeFitter container)
    {
        yield return null;
        if (container != null) container.Enabled = true;
    }
}
