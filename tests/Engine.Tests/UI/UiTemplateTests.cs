/*
 * Reads a window from JSON text and checks that its clones behave like an interface put together
 * in code. The types are registered first, because the text refers to parts by type name; the tree
 * is then read once and cloned twice under a canvas. A frame has to run before sizes and positions
 * are compared, so that the layout has placed the children. Errors are taken after the reading and
 * again at the end.
 */
using System.Text;

namespace Engine.Tests.UI;

/// <summary>Screens are templates: trees that are written as text, read once and cloned.</summary>
public sealed class UiTemplateTests : IDisposable
{
    private readonly UiWorld world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_screen_from_a_template_works_like_one_made_by_code()
    {
        // Has to come before the read, which looks up names such as "Image" and "VerticalLayout".
        StoredTypes.Register(typeof(Button).Assembly);
        var template = (Node)StoredText.Read(Encoding.UTF8.GetBytes("""
            { "name": "Window", "layer": "UI", "rect": { "AnchorMin": [0, 0], "AnchorMax": [1, 1], "OffsetMin": [10, 20], "OffsetMax": [-30, -40] },
              "parts": [ { "type": "Image", "fields": { "Color": [1, 0, 0, 1], "Type": "Sliced" } },
                         { "type": "VerticalLayout", "fields": { "Spacing": 5, "Padding": { "Top": 7 } } } ],
              "children": [
                { "name": "Ok", "rect": { "SizeDelta": [120, 40] },
                  "parts": [ { "type": "Image" }, { "type": "Button", "fields": { "TargetGraphic": "#Ok", "Transition": "None" } } ],
                  "children": [ { "name": "Text", "parts": [ { "type": "Label", "fields": { "StoredText": "好", "FontSize": 30, "Anchor": "MiddleCenter" } } ] } ] },
                { "name": "Off", "active": false, "rect": { "SizeDelta": [10, 10] }, "parts": [ { "type": "RawImage" } ] } ] }
            """), new NoAssets())!;
        Assert.Empty(world.TakeErrors());

        var canvas = world.NewCanvas();
        // Both clones exist before the first one is checked, so a reference that leads into the
        // other clone or the template would show.
        foreach (var window in new[] { template.Clone(canvas.Transform), template.Clone(canvas.Transform) })
        {
            world.Run();
            var rect = (UiRect)window.Transform;
            // Offsets 10, 20, -30 and -40 on the 1280 by 720 canvas leave 1280 - 40 = 1240 by 720
            // - 60 = 660.
            Assert.Equal((new Vector2(1240, 660), new Vector2(10, 20)), (rect.Rect.Size, rect.OffsetMin));
            var ok = (UiRect)rect.Find("Ok")!;
            // The gap between the window's top edge and the button's top edge is the layout's top
            // padding of 7.
            Assert.Equal((new Vector2(120, 40), 7), (ok.Rect.Size, rect.Rect.Top - ok.LocalPosition.Y - ok.Rect.Top));
            // "#Ok" in the text names a node, and has to lead to the image of this clone's own
            // button.
            Assert.Same(ok.Node.Get<Image>(), ok.Node.Get<Button>()!.TargetGraphic);
            var label = ok.Node.Get<Label>(Reach.Below)!;
            Assert.Equal(("好", 30, TextAnchor.MiddleCenter), (label.Text, label.Style.FontSize, label.Anchor));
            label.Font = world.Font;
            Assert.Same(world.Font.Material, label.DrawMaterial);
        }
        Assert.Empty(world.TakeErrors());
    }

    /// <summary>
    /// Finds nothing; the template names no asset by path, so reading it must manage without.
    /// </summary>
    private sealed class NoAssets : IAssetLookup
    {
        public EngineObject? Find(string path, Type type) => null;
        public string? PathOf(EngineObject asset) => null;
    }
}
