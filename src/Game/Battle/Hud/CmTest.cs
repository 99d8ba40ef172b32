/// <summary>For developers: tells when its node comes into the picture and when it leaves.</summary>
public sealed class CmTest : Component, IVisibilityListener
{
    public void VisibilityChanged(bool visible) =>
        GameConsole.Info(Name + (visible ? "这个物体出现在屏幕里面了" : "这个物体离开屏幕里面了"));
}
