namespace Game.Widgets.Images;

/// <summary>A texture that several may show, and the stage that fills it.</summary>
public class RenderToTextureInfo(int uid, Node? rtparent, RenderTarget rt)
{
    public int UID { get; private set; } = uid;
    public int ReferenceCount { get; private set; }
    /// <summary>Goes with the texture.</summary>
    public Node? RTParent { get; private set; } = rtparent;
    public RenderTarget? RTTexture { get; private set; } = rt;

    public void Retain() => ReferenceCount++;

    public void Release() => ReferenceCount = Math.Max(0, ReferenceCount - 1);

    /// <summary>True when nobody shows the texture any more.</summary>
    public bool TryDispose()
    {
        if (ReferenceCount > 0) return false;
        GameConsole.Info($"释放UID:{UID}RT信息!");
        GameConsole.Info($"销毁RT父节点:{(RTParent != null ? RTParent.Name : "已销毁")}!");
        if (RTParent != null) RTParent.Destroy();
        RenderTarget.Release(RTTexture);
        (UID, RTParent, RTTexture) = (0, null, null);
        return true;
    }
}
