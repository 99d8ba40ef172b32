namespace Game.Widgets.Images;

/// <summary>Takes hits and shows nothing.</summary>
public class LumoEmptyGraphic : Graphic
{
    protected override void BuildMesh(UiMesh mesh) { }
}
