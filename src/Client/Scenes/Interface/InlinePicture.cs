using Engine.UI.Graphics;

namespace Client.Scenes.Interface;

/// <summary>Keeps a picture on the square that a text has reserved for it.</summary>
internal sealed class InlinePicture : UiComponent
{
    private Label label = null!;
    private int unit;

    public void Follow(Label text, int reservedUnit) => (label, unit) = (text, reservedUnit);

    protected override void OnLateUpdate()
    {
        var vertices = label.Generator.Vertices;
        if (vertices.Count <= unit * 4) return;
        var corner = vertices[unit * 4].Position / label.PixelsPerUnit;
        var rect = label.UiRect.Rect;
        UiRect.AnchoredPosition = new(corner.X - rect.X, corner.Y - rect.Top);
    }
}
