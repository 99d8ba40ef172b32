namespace Engine.UI.Layout;

/// <summary>Sets sizes and places along one axis, from what was measured.</summary>
internal interface ILayoutController
{
    void Arrange(int axis);
}
