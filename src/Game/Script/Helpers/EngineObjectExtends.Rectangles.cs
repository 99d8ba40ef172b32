/*
 * Reads and writes the rectangles of UI nodes, and also sets the colours of labels and images,
 * hides nodes by shifting them and widens the scene camera. Most rectangle methods pass their
 * handle to RectOf, which finds the transform and accepts it only if it is a UiRect. Getters then
 * hand the value to Give, which turns a missing one into zeros, while the single setters skip the
 * write. The methods that go through NeededRect throw instead. Image colours pass through Channel,
 * which picks the scale for each value.
 */
using System.Runtime.CompilerServices;

namespace Game.Script.Helpers;

// Rectangles of the UI; a node without one counts as missing.
public static partial class EngineObjectExtends
{
    /// <summary>
    /// Divisor that brings a channel from 0..255 to the 0..1 that the Color properties take.
    /// </summary>
    private const float FullColor = 255;

    /// <summary>
    /// Reads Rect.Size, while SetRectTransformSize writes SizeDelta; the getter for that same
    /// property is GetRectTransformSizeDelta.
    /// </summary>
    public static void GetRectTransformWidthHeight(this EngineObject? target, out float x, out float y) =>
        Give(target.RectOf()?.Rect.Size, out x, out y);

    public static void GetRectTransformSize(this EngineObject? target, out float x, out float y) => target.GetRectTransformWidthHeight(out x, out y);

    /// <summary>The size, twice.</summary>
    public static void GetRectTransformRectInfo(this EngineObject? target, out float width, out float height, out float x, out float y)
    {
        target.GetRectTransformWidthHeight(out width, out height);
        (x, y) = (width, height);
    }

    public static void GetRectTransformAnchoredPosition(this EngineObject? target, out float x, out float y) =>
        Give(target.RectOf()?.AnchoredPosition, out x, out y);

    public static void GetAnchorPosition(this EngineObject? target, out float x, out float y) => target.GetRectTransformAnchoredPosition(out x, out y);

    public static void GetRectTransformSizeDelta(this EngineObject? target, out float x, out float y) =>
        Give(target.RectOf()?.SizeDelta, out x, out y);

    public static void GetPivotPosition(this EngineObject? target, out float x, out float y) => Give(target.RectOf()?.Pivot, out x, out y);

    /// <summary>
    /// Writes SizeDelta, not Rect.Size, so check the result with GetRectTransformSizeDelta.
    /// </summary>
    public static void SetRectTransformSize(this EngineObject? target, float x, float y)
    {
        if (target.RectOf() is { } rect) rect.SizeDelta = new(x, y);
    }

    public static void SetAnchorPosition(this EngineObject? target, float x, float y)
    {
        if (target.RectOf() is { } rect) rect.AnchoredPosition = new(x, y);
    }

    public static void SetPivotPosition(this EngineObject? target, float x, float y)
    {
        if (target.RectOf() is { } rect) rect.Pivot = new(x, y);
    }

    public static void SetRectTransformAnchorMin(this EngineObject? target, float x, float y)
    {
        if (target.RectOf() is { } rect) rect.AnchorMin = new(x, y);
    }

    public static void SetRectTransformAnchorMax(this EngineObject? target, float x, float y)
    {
        if (target.RectOf() is { } rect) rect.AnchorMax = new(x, y);
    }

    public static void SetRectTransformOffsetMin(this EngineObject? target, float x, float y)
    {
        if (target.RectOf() is { } rect) rect.OffsetMin = new(x, y);
    }

    public static void SetRectTransformOffsetMax(this EngineObject? target, float x, float y)
    {
        if (target.RectOf() is { } rect) rect.OffsetMax = new(x, y);
    }

    /// <summary>Fills the rectangle of its anchors.</summary>
    public static void SetRectOffSetToZero(this EngineObject? target)
    {
        if (target.RectOf() is { } rect) rect.OffsetMin = rect.OffsetMax = Vector2.Zero;
    }

    /// <summary>
    /// Throws without a rectangle, unlike SetRectTransformAnchorMin and SetRectTransformAnchorMax,
    /// which skip the write. NeededRect runs first, so neither corner is written in that case.
    /// </summary>
    public static void SetRectTransformAnchor(this EngineObject node, float minx, float miny, float maxx, float maxy)
    {
        var rect = NeededRect(node);
        (rect.AnchorMin, rect.AnchorMax) = (new(minx, miny), new(maxx, maxy));
    }

    public static void SetRectTransformOffset(this EngineObject node, float minx, float miny, float maxx, float maxy)
    {
        var rect = NeededRect(node);
        (rect.OffsetMin, rect.OffsetMax) = (new(minx, miny), new(maxx, maxy));
    }

    /// <summary>Layout now instead of at the end of the frame.</summary>
    public static void ForceRebuildLayoutImmediate(this EngineObject? obj)
    {
        // A null handle is skipped, but a live node whose transform is no UiRect makes NeededRect
        // throw.
        if (obj != null) UiLayout.Rebuild(NeededRect(obj));
    }

    /// <summary>
    /// Chosen over the other overload when the argument is typed as Transform. It has no null test,
    /// so a missing transform throws here.
    /// </summary>
    public static void ForceRebuildLayoutImmediate(this Transform obj) => UiLayout.Rebuild(NeededRect(obj));

    /// <summary>Zeros when the point misses the rectangle's plane.</summary>
    public static void ScreenPointToLocalPointInRectangle(UiRect rect, float x, float y, Camera? cam, out float localPointx, out float localPointy)
    {
        rect.ScreenToLocal(new(x, y), cam, out var local);
        (localPointx, localPointy) = (local.X, local.Y);
    }

    /// <summary>Hides a node by moving it far to the right, so that it goes on running.</summary>
    public static void SetActivePosition(this EngineObject? target, int value)
    {
        // A node at x 100 is hidden at 5100 and comes back to 100. The border tells the two states
        // apart, so hiding or showing twice moves the node only once. This holds for places above
        // -3000 and below 2000: from -4000 the node would land at 1000 and still count as shown.
        const float border = 2000, far = 5000;
        if (target.TransformOf() is not { } moved) return;
        var place = moved.LocalPosition;
        // Any value but 0 shows the node here, whereas SetActiveE takes only 1 as yes.
        if (value != No && place.X > border) moved.LocalPosition = place with { X = place.X - far };
        else if (value == No && place.X < border) moved.LocalPosition = place with { X = place.X + far };
    }

    public static void SetTextAlpha(this Label? txt, float a)
    {
        // The alpha goes in undivided, on the scale of the Color itself, unlike the 0 to 255 of
        // SetTextColor.
        if (txt != null) txt.Color = txt.Color with { A = a };
    }

    /// <summary>All four from 0 to 255.</summary>
    public static void SetTextColor(this Label? txt, float r, float g, float b, float a)
    {
        if (txt != null) txt.Color = new(r / FullColor, g / FullColor, b / FullColor, a / FullColor);
    }

    /// <summary>Red, green and blue from 0 to 1 or, above that, up to 255; alpha from 0 to 1. What lies outside stays as it is.</summary>
    public static void SetLumoImageColor(this LumoImage? image, float r, float g, float b, float a)
    {
        if (image == null) return;
        // The old colour is read first because each channel that is out of range falls back to it.
        var old = image.Color;
        // With r = 128, g = 1, b = -1 and a = 255, red becomes about 0.5, green is full, and blue
        // and alpha keep their old values.
        image.Color = new(Channel(r, old.R), Channel(g, old.G), Channel(b, old.B), a is >= 0 and <= 1 ? a : old.A);
    }

    /// <summary>Of the picture on the node, if there is one.</summary>
    public static void SetLumoImageColor(this Component image, float r, float g, float b, float a) =>
        image.Node.Get<LumoImage>().SetLumoImageColor(r, g, b, a);

    /// <summary>Widens the view of the scene that is on, where the screen is narrow; again with each call.</summary>
    public static void ChangeCameraAdaption(this Transform scene)
    {
        var setting = scene.Node.Get<EnvironmentSetting>(Reach.Below) ?? throw Missing();
        // Compared with == and not with ??, because ?? looks only at the reference and not at an
        // equality that the type defines for destroyed objects.
        var camera = setting.SceneCamera == null ? throw Missing() : setting.SceneCamera;
        // The factor is applied to the present value: at a scale of 1.2, a view of 60 becomes 72,
        // and a second call makes it 86.4. Call it once for each fresh camera.
        camera.FieldOfView *= Launcher.Inst.FovScale;
    }

    /// <summary>
    /// A missing handle and a node with a plain transform both end as null, so callers need only
    /// one test.
    /// </summary>
    private static UiRect? RectOf(this EngineObject? target) => target.TransformOf() as UiRect;

    private static UiRect NeededRect(EngineObject target) => target.RectOf() ?? throw Missing();

    /// <summary>
    /// The value 1 counts as full and not as 1/255, since only values above 1 are divided. Negative
    /// values and NaN fail both tests and keep the old channel.
    /// </summary>
    private static float Channel(float value, float old) => value > 1 ? value / FullColor : value >= 0 ? value : old;

    /// <summary>
    /// Callers can't tell a missing rectangle from a real (0, 0). The overloads for three and four
    /// numbers stand with the transforms; the count of out parameters picks between them.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static void Give(Vector2? value, out float x, out float y) => (x, y) = value is { } v ? (v.X, v.Y) : (0, 0);
}
