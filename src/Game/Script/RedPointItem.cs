namespace Game.Script;

/// <summary>Shows a red point on its node while its count is above 0.</summary>
public sealed class RedPointItem : Component
{
    public const string redPointTemplatePath = "UI/Common/common_redpoint";

    /// <summary>0: none yet.</summary>
    public ulong ID;
    public long param = -1;

    [NotStored] public int num;
    [NotStored] public Node? redPointObj;

    /// <summary>Shows another count from now on.</summary>
    public void Refresh(ulong id, long newParam)
    {
        if (ID != 0) RedPointManager.Instance.UnRegistView(ID, this, param);
        (ID, param) = (id, newParam);
        RedPointManager.Instance.RegistView(ID, this, param);
    }

    public void RefreshNum(int count)
    {
        num = count;
        Show();
    }

    public void Show()
    {
        if (redPointObj != null) redPointObj.Active = num > 0;
    }

    protected override void OnCreate()
    {
        if (Transform.ChildCount > 0) Take(Transform.Child(0).Node);
        else ResourceManager.Instance.LoadTemplateInstance(redPointTemplatePath, TakeDefault);
    }

    protected override void OnEnable()
    {
        if (ID != 0) RedPointManager.Instance.RegistView(ID, this, param);
    }

    protected override void OnDisable()
    {
        if (ID != 0) RedPointManager.Instance.UnRegistView(ID, this, param);
    }

    /// <summary>One that got its key while it was hidden has never been switched off.</summary>
    protected override void OnDestroy() => OnDisable();

    /// <summary>It may come when its place is gone.</summary>
    private void TakeDefault(Node? made)
    {
        if (made == null) return;
        if (this == null)
        {
            made.Destroy();
            return;
        }
        made.SetParentE(Node, 0);
        made.SetLocalPositionToZero();
        Take(made);
    }

    private void Take(Node point)
    {
        redPointObj = point;
        point.Active = false;
        Show();
    }
}
